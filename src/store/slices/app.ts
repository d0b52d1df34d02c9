import { actionTypes, createAction, createReducer } from '#/store/factories';

/** Dotted version texts: below the minimal one the application must be updated. */
export interface AppVersions {
  ios_minimal_version?: string;
  android_minimal_version?: string;
  ios_actual_version?: string;
  android_actual_version?: string;
}

/** Times and counts of rating showings, for all occasions together or each under its own prefix. */
export type NpsMarks = Record<string, number>;

/** What the installation remembers about itself, whoever is signed in. */
export interface AppState {
  /** The step that the start screen is at. */
  loadingText: string | null;
  /** The version that ran last. */
  currentVersion: string | null;
  /** True until the home screen has been shown once. */
  firstStart: boolean;
  showNPS: NpsMarks | null;
  isMigrated: boolean;
  /** The server can't be asked for regions, so pickers use the built-in list. */
  isBranchesWithoutApi: boolean;
  shownSbpModal: boolean;
  versions: AppVersions | null;
  /** Label of the installed over-the-air update. */
  codePushVersion: string | null;
  /** Screens may offer the gift dialog. */
  showPresentModal: boolean;
}

const ACTIONS = actionTypes('[APP]', [
  'CHANGE_LOADING_TEXT',
  'FIRST_START',
  'MIGRATED',
  'UPDATE_VERSION',
  'UPDATE_SHOW_NPS',
  'BRANCHES_WITHOUT_API',
  'SBP_MODAL_SHOWN',
  'CHECK_APP_VERSION_SUCCESS',
  'CHECK_CODEPUSH_VERSION',
  'SHOW_PRESENT_MODAL',
]);

export const app = createReducer<AppState>(
  {
    loadingText: null,
    currentVersion: null,
    firstStart: true,
    showNPS: null,
    isMigrated: false,
    isBranchesWithoutApi: false,
    shownSbpModal: false,
    versions: {},
    codePushVersion: null,
    showPresentModal: true,
  },
  {
    [ACTIONS.CHANGE_LOADING_TEXT]: (_, loadingText: string) => ({ loadingText }),
    [ACTIONS.FIRST_START]: { firstStart: false },
    [ACTIONS.MIGRATED]: { isMigrated: true },
    [ACTIONS.UPDATE_VERSION]: (_, currentVersion: string) => ({ currentVersion }),
    [ACTIONS.UPDATE_SHOW_NPS]: ({ showNPS }, marks: NpsMarks) => ({
      showNPS: { ...showNPS, ...marks },
    }),
    [ACTIONS.BRANCHES_WITHOUT_API]: (_, isBranchesWithoutApi: boolean) => ({
      isBranchesWithoutApi,
    }),
    [ACTIONS.SBP_MODAL_SHOWN]: { shownSbpModal: true },
    [ACTIONS.CHECK_APP_VERSION_SUCCESS]: (_, versions: AppVersions | null) => ({ versions }),
    [ACTIONS.CHECK_CODEPUSH_VERSION]: (_, codePushVersion: string | null) => ({
      codePushVersion,
    }),
    [ACTIONS.SHOW_PRESENT_MODAL]: (_, showPresentModal: boolean) => ({ showPresentModal }),
  },
);

export const changeLoadingText = createAction<string>(ACTIONS.CHANGE_LOADING_TEXT);
export const firstStart = createAction(ACTIONS.FIRST_START);
export const migrated = createAction(ACTIONS.MIGRATED);
export const updateVersion = createAction<string>(ACTIONS.UPDATE_VERSION);
export const updateShowNPS = createAction<NpsMarks>(ACTIONS.UPDATE_SHOW_NPS);
export const setBranchesWithoutApi = createAction<boolean>(ACTIONS.BRANCHES_WITHOUT_API);
export const sbpModalShown = createAction(ACTIONS.SBP_MODAL_SHOWN);
export const checkVersion = createAction<AppVersions | null | undefined>(
  ACTIONS.CHECK_APP_VERSION_SUCCESS,
);
export const checkCodePushVersion = createAction<string | null>(ACTIONS.CHECK_CODEPUSH_VERSION);
export const showPresentModal = createAction<boolean>(ACTIONS.SHOW_PRESENT_MODAL);
