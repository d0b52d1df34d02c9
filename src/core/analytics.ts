type Parameters = Record<string, unknown>;

/** Timed events: nothing is sent until the end of an event that was started. */
export const EventsService = {
  setStartEvent(_name: string, _parameters?: Parameters) {},
  sendEndedEvent(_name: string, _parameters?: Parameters) {},
  setDefaultParams(_parameters: Parameters) {},
};

export function logEvent(_name: string, _parameters?: Parameters) {}
export function logTheError(_name: string, _error: unknown) {}
