/** The system's back button reaches the navigator by itself; only browsers need help. */
export const mirrorBack = (_stepsBack: () => number, _goBack: () => void) => () => {};
