import { createSlice } from '#/store/factories';
import type { RootState } from '#/store/types';

interface Switch {
  enabled: boolean;
}

export interface PinCode extends Switch {
  value: string | null;
}

export interface SecurityState {
  pinCode: PinCode;
  faceId: Switch;
  touchId: Switch;
  fingerprint: Switch;
}

const initial: SecurityState = {
  pinCode: { enabled: false, value: null },
  faceId: { enabled: false },
  touchId: { enabled: false },
  fingerprint: { enabled: false },
};

const { reducer, actions } = createSlice('SECURITY', initial, {
  savePin: (_, pinCode: PinCode) => ({ pinCode }),
  saveFaceId: (_, faceId: Switch) => ({ faceId }),
  saveTouchId: (_, touchId: Switch) => ({ touchId }),
  saveFingerPrint: (_, fingerprint: Switch) => ({ fingerprint }),
  /** Switches the PIN lock off, and with it every shortcut to it. */
  clearSecurityData: initial,
});

export const security = reducer;
export const { savePin, saveFaceId, saveTouchId, saveFingerPrint, clearSecurityData } = actions;

/** There is a way into an account on this device, for the one who knows the PIN. */
export const hasLock = ({ security, user }: RootState) =>
  security.pinCode.enabled && !!(user.token || user.currentAccount?.password);

/** The start screen asks for the PIN before anything else. */
export const isLocked = (state: RootState) =>
  state.auth.isLogged === null && !state.auth.isUnlocked && hasLock(state);
