import { actionTypes, createAction, createReducer } from '#/store/factories';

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

const OFF: SecurityState = {
  pinCode: { enabled: false, value: null },
  faceId: { enabled: false },
  touchId: { enabled: false },
  fingerprint: { enabled: false },
};

const ACTIONS = actionTypes('[SECURITY]', [
  'SAVE_PIN',
  'SAVE_TOUCH_ID',
  'SAVE_FACE_ID',
  'SAVE_FINGERPRINT',
  'CLEAR_DATA',
]);

export const security = createReducer<SecurityState>(OFF, {
  [ACTIONS.SAVE_PIN]: (_, pinCode: PinCode) => ({ pinCode }),
  [ACTIONS.SAVE_TOUCH_ID]: (_, touchId: Switch) => ({ touchId }),
  [ACTIONS.SAVE_FACE_ID]: (_, faceId: Switch) => ({ faceId }),
  [ACTIONS.SAVE_FINGERPRINT]: (_, fingerprint: Switch) => ({ fingerprint }),
  [ACTIONS.CLEAR_DATA]: OFF,
});

export const savePin = createAction<PinCode>(ACTIONS.SAVE_PIN);
export const saveTouchId = createAction<Switch>(ACTIONS.SAVE_TOUCH_ID);
export const saveFaceId = createAction<Switch>(ACTIONS.SAVE_FACE_ID);
export const saveFingerPrint = createAction<Switch>(ACTIONS.SAVE_FINGERPRINT);
/** Switches the PIN lock off, and with it every shortcut to it. */
export const clearSecurityData = createAction(ACTIONS.CLEAR_DATA);
