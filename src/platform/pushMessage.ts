export interface PushMessage {
  id: string;
  title: string | null;
  body: string | null;
  data: Record<string, unknown>;
}

export interface PushListeners {
  /** Arrived and shown while the app is in front. */
  onReceived: (message: PushMessage) => void;
  /** Pressed by the customer; also the one that started the app. */
  onOpened: (message: PushMessage) => void;
}
