/** Only browsers close or reload a page without telling the application. */
export const askBeforeClosing = () => () => {};
