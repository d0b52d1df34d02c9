import type { AppVersions } from '#/core/api/records';
import { createSlice } from '#/store/factories';

/** Times and counts of rating showings, for all occasions together or each under its own prefix. */
type NpsMarks = Record<string, number>;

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
  /** Answer of the last version check. */
  versions: AppVersions | null;
  /** Label of the installed over-the-air update. */
  codePushVersion: string | null;
  /** Screens may offer the gift dialog. */
  showPresentModal: boolean;
}

const initial: AppState = {
  loadingText: null,
  currentVersion: null,
  firstStart: true,
  showNPS: null,
  isMigrated: false,
  isBranchesWithoutApi: false,
  shownSbpModal: false,
  versions: null,
  codePushVersion: null,
  showPresentModal: true,
};

const { reducer, actions } = createSlice('APP', initial, {
  changeLoadingText: (_, loadingText: string) => ({ loadingText }),
  firstStart: { firstStart: false },
  migrated: { isMigrated: true },
  updateVersion: (_, currentVersion: string) => ({ currentVersion }),
  updateShowNPS: ({ showNPS }, marks: NpsMarks) => ({ showNPS: { ...showNPS, ...marks } }),
  setBranchesWithoutApi: (_, isBranchesWithoutApi: boolean) => ({ isBranchesWithoutApi }),
  sbpModalShown: { shownSbpModal: true },
  checkVersion: (_, versions: AppVersions | null) => ({ versions }),
  checkCodePushVersion: (_, codePushVersion: string | null) => ({ codePushVersion }),
  showPresentModal: (_, showPresentModal: boolean) => ({ showPresentModal }),
});

export const app = reducer;
export const {
  changeLoadingText,
  firstStart,
  migrated,
  updateVersion,
  updateShowNPS,
  setBranchesWithoutApi,
  sbpModalShown,
  checkVersion,
  checkCodePushVersion,
  showPresentModal,
} = actions;
