/*
 * Renders the switch and the loading sign with the test renderer and checks that their names reach
 * the native accessibilityLabel.
 */
import { act, type ReactElement } from 'react';
import { createRoot } from 'test-renderer';
import { Loading } from '#/components/page/Loading';
import { FormSwitch } from './FormSwitch';

/**
 * The key is both the test's title and the label it looks for.
 */
const cases: Record<string, ReactElement> = {
  Автоплатёж: <FormSwitch label="Автоплатёж" value={false} onValueChange={() => {}} />,
  Загрузка: <Loading />,
};

test.each(Object.entries(cases))('phones’ screen readers hear of «%s»', async (name, element) => {
  const root = createRoot();
  await act(async () => root.render(element));
  expect(JSON.stringify(root.container.toJSON())).toContain(`"accessibilityLabel":"${name}"`);
});
