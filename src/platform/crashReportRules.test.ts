/*
 * Runs the reporter itself with crashReportRules and checks that two messages with the same text
 * both come through.
 */
import { captureMessage, init } from './crashReporter';
import { crashReportRules } from './crashReportRules';

test('a second visit to a page is reported like the first', async () => {
  const sent: unknown[] = [];
  init({
    dsn: 'https://key@reports.example.com/1',
    ...crashReportRules,
    // Returning null drops the event after it is noted, so nothing goes over the network.
    beforeSend: (event) => {
      sent.push(event.message);
      return null;
    },
  });
  for (const screen_name of ['Home', 'Meters']) {
    captureMessage('navigate_screen', { extra: { screen_name } });
  }
  // Events pass through the reporter asynchronously; one timer turn lets both arrive before the
  // check.
  await new Promise((resolve) => setTimeout(resolve));
  expect(sent).toEqual(['navigate_screen', 'navigate_screen']);
});
