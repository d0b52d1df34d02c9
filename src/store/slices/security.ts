import { createSlice } from '#/store/factories';
import type { UserState } from './user';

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

export const noLock: SecurityState = {
  pinCode: { enabled: false, value: null },
  faceId: { enabled: false },
  touchId: { enabled: false },
  fingerprint: { enabled: false },
};

const { reducer, actions } = createSlice('SECURITY', noLock, {
  savePin: (_, pinCode: PinCode) => ({ pinCode }),
  saveFaceId: (_, faceId: Switch) => ({ faceId }),
  saveTouchId: (_, touchId: Switch) => ({ touchId }),
  saveFingerPrint: (_, fingerprint: Switch) => ({ fingerprint }),
  /** Switches the PIN lock off, and with it every shortcut to it. */
  clearSecurityData: noLock,
});

export const security = reducer;
export const { savePin, saveFaceId, saveTouchId, saveFingerPrint, clearSecurityData } = actions;

/** There is a way into an account on this device, for the one who knows the PIN. */
export const hasLock = ({ security, user }: { security: SecurityState; user: UserState }) =>
  security.pinCode.enabled && !!(user.token || user.currentAccount?.password);
