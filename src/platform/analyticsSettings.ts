export interface AnalyticsSettings {
  key: string;
  /** The app was there before: not a new customer. */
  isUpdate: boolean;
  profileId: string;
}
