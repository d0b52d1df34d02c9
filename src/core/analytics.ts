import { sendAnalytics } from '#/platform/analytics';
import { trackEvent } from '#/platform/crashReports';
import { device, deviceId } from '#/platform/device';
import { failureOf, reportProgramError } from './api/failure';
import { Response } from './api/Response';

/** Events that are timed from the customer's press to the known outcome. */
export type AnalyticsEvent =
  | 'open'
  | 'register'
  | 'auth'
  | 'target_action_main'
  | 'target_action_send_meter'
  | 'target_action_payment'
  | 'target_action_profile'
  | 'app_state_changed'
  | 'move_main'
  | 'move_send_meters'
  | 'move_chat'
  | 'move_payment'
  | 'move_notifications'
  | 'move_profile'
  | 'move_more'
  | 'onBoarding_pass_count'
  | 'need_help'
  | 'need_help_send'
  | 'download_receipt'
  | 'open_create_ticket_screen'
  | 'error_screen_open'
  | 'send_feedback_message'
  | 'go_to_store'
  | 'show_push_send_meters'
  | 'show_push_payments'
  | 'show_push'
  | 'call_kc'
  | 'create_ticket'
  | 'sbp_pay'
  | 'on_press_present_link'
  | 'on_open_present_modal';

/** Where a timed event was started, sent as its `actionId`. */
export type AnalyticsSource =
  | 'Lg'
  | 'LgFB'
  | 'LgVK'
  | 'LgOK'
  | 'LgPin'
  | 'LgApple'
  | 'Reg'
  | 'MnNtf'
  | 'MnPrfl'
  | 'MnOpnAcc'
  | 'GnOpnMain'
  | 'GnOpnMtr'
  | 'GnOpnPmnt'
  | 'GnOpnCht'
  | 'GnOpnMr'
  | 'MtrSnd'
  | 'PmntPay'
  | 'AccDetailBack'
  | 'AccBalancePay'
  | 'AccDetailMeters'
  | 'SetShPrfl'
  | 'NotifBack'
  | 'BackToMore'
  | 'BackToMain'
  | 'CardBalance'
  | 'OnBoardCount'
  | 'NeedHelp'
  | 'NeedHelpSend'
  | 'DownloadReceipt'
  | 'OpenCreateTicketScrn'
  | 'OpenErrScrn'
  | 'SendFeedBackMsg'
  | 'GoToStore'
  | 'ShowPushSendMeters'
  | 'ShowPushPayments'
  | 'ShowPush'
  | 'CallKc'
  | 'CreateTicket'
  | 'SBPPay'
  | 'OnPressPresentLink'
  | 'OnOpenPresentModal';

type Parameters = Record<string, unknown>;

const SLOW_CALL = 30_000;

/** Members that never leave the device in a report; `code` is a network's token or a reset code. */
const SECRETS = [
  'password',
  'password_confirmation',
  'old_password',
  'new_password',
  'new_password_confirmation',
  'token',
  'access_token',
  'refresh_token',
  'code',
  'sms_code',
  'email_code',
  'verify_code',
];

/** Calls whose bodies hold sign-ins, identity data or what a customer has written to the company. */
const PRIVATE =
  /\/(auth|password|ticket|reviews|register|identification|account\/connect|settings\/(profile|contacts))(\/|$)/;

const asText = (value: unknown) =>
  JSON.stringify(value, (member, inner) => (SECRETS.includes(member) ? null : inner));

/** In seconds, as the reports expect it. */
const now = () => Date.now() / 1000;

const started = new Map<AnalyticsEvent, Parameters>();
let defaults: Parameters = {};

/** Timed events: nothing is sent until the end of an event that was started. */
export const EventsService = {
  setStartEvent(event: AnalyticsEvent, parameters?: Parameters & { actionId?: AnalyticsSource }) {
    started.set(event, { event_start_time: now(), ...parameters });
  },

  sendEndedEvent(event: AnalyticsEvent, parameters?: Parameters) {
    const start = started.get(event);
    if (!start) return;
    started.delete(event);
    // The reports know the end under this misspelt name.
    sendAnalytics(event, { ...start, ...parameters, ...defaults, event_ent_time: now() });
  },

  /** Facts that go with every timed event. */
  setDefaultParams(parameters: Parameters) {
    defaults = { ...defaults, ...parameters };
  },
};

/** Which application and which kind of cabinet the reports on payments and receipts come from. */
export const productFacts = (isEntity: boolean) => ({
  productID: `${device.os === 'ios' ? 'IOS' : 'And'}_${isEntity ? 'ent' : 'ind'}`,
  lk_type: isEntity ? 'entity' : 'individual',
});

export function logEvent(name: string, parameters?: Parameters) {
  trackEvent(name, parameters);
  sendAnalytics(name, parameters);
}

export function logTheError(name: string, error: unknown) {
  reportProgramError(error);
  logEvent(`Error ${name}`, { message: failureOf(error).message });
}

let whoIsConcerned: () => { clientType?: string; branch?: string | null } = () => ({});

/** Tells the reports of failed calls how to learn whose they are, also before a sign-in. */
export function connectReports(read: typeof whoIsConcerned) {
  whoIsConcerned = read;
}

const knownDeviceId = () => deviceId().catch(() => 'undefined');

/** A failed server call, or what a store operation made of it. */
export async function logTheServerError(
  name: string,
  error: unknown,
  { address = '', query, body }: { address?: string; query?: unknown; body?: unknown } = {},
) {
  reportProgramError(error);
  const { code, message, httpCode } = failureOf(error);
  const reply = error instanceof Response ? error.reply?.data : undefined;
  const answer = reply ?? { error_code: code, message };
  const status = httpCode ?? 'undefined';
  const { clientType, branch } = whoIsConcerned();
  const report = {
    details: `${status} ${asText(answer)}`,
    error: asText(answer),
    status,
    requestData: PRIVATE.test(address) ? undefined : asText(body),
    clientType: clientType ?? 'undefined',
    params: asText(query),
    branch: branch ?? 'undefined',
    deviceId: await knownDeviceId(),
  };
  trackEvent(name, report);
  sendAnalytics('server_error', { info: name, ...report });
}

export async function logTime(address: string, milliseconds: number) {
  if (milliseconds <= SLOW_CALL) return;
  const client = await knownDeviceId();
  sendAnalytics('server_response', { [address]: { time: milliseconds, client } });
}
