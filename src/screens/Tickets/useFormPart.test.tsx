/*
 * Runs useFormPart through a bare screen and checks how values, messages and part objects change
 * together. Each test reads the page object again after an act, since a rerender replaces it.
 * Messages come in through accept under dotted paths such as owners.0.name, and leave when the
 * value at that path changes. No view is ever registered here, so a fault has no field to scroll
 * to and goes to the mocked ask instead.
 */
import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { ask } from '#/platform/dialog';
import { useFormPart } from './useFormPart';

jest.mock('#/platform/dialog', () => ({ ask: jest.fn() }));

const start = {
  kind: 'house',
  owners: [
    { name: 'A', papers: { number: '1' } },
    { name: 'B', papers: { number: '2' } },
  ],
};

/**
 * Returns the holder and not the page itself: Screen refills it on every render, so a page taken
 * out earlier would show old values.
 */
async function show() {
  const current = {} as { page: ReturnType<typeof useFormPart<typeof start>> };
  function Screen(): ReactNode {
    current.page = useFormPart(start);
    return null;
  }
  await act(async () => createRoot(document.createElement('div')).render(<Screen />));
  return current;
}

// React expects this flag wherever act is used, and warns without it.
beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true }));

test('a change deep inside leaves everything else as it is, and takes only its message away', async () => {
  const current = await show();
  // The empty text for kind counts as no message, so only two faults are kept.
  const wrong = { 'owners.0.name': 'a', 'owners.1.papers.number': 'b', kind: '' };
  act(() => expect(current.page.accept(wrong)).toBe(false));

  const second = () => current.page.form.part('owners').part(1);
  expect(second().errors).toEqual({ 'papers.number': 'b' });
  // Both changes are made before the page is drawn again.
  act(() => {
    // The second change must build on the first although nothing was rendered in between. It works
    // because updates start from the latest ref; from the rendered values, the '3' would be lost.
    const { part } = second();
    part('papers').text('number').onChangeText('3');
    current.page.form.change({ kind: 'flat' });
  });
  expect(current.page.form.value).toEqual({
    kind: 'flat',
    owners: [start.owners[0], { name: 'B', papers: { number: '3' } }],
  });
  expect(current.page.form.errors).toEqual({ 'owners.0.name': 'a' });
});

test('parts that were not changed stay the same, so that long forms stay quick', async () => {
  const current = await show();
  const owner = (index: number) => current.page.form.part('owners').part(index);
  const [first, second] = [owner(0), owner(1)];
  act(() => first.change({ name: 'C' }));
  expect(owner(0)).not.toBe(first);
  // Owner 1 holds the same value and equal errors, so the known object is handed out again. A new
  // message alone is enough to replace it, as the next step shows.
  expect(owner(1)).toBe(second);
  act(() => void current.page.accept({ 'owners.1.name': 'b' }));
  expect(owner(1).errors).toEqual({ name: 'b' });
});

test('a list that gets longer or shorter keeps the messages of what stays', async () => {
  const current = await show();
  act(() => void current.page.accept({ 'owners.0.name': 'a', 'owners.1.name': 'b' }));
  // Replacing owners touches every path below it. Name 0 is still 'A' and keeps its message; name
  // 1 is now undefined and loses it.
  act(() => current.page.form.change({ owners: start.owners.slice(0, 1) }));
  expect(current.page.form.errors).toEqual({ 'owners.0.name': 'a' });
});

test('what is wrong with no field on the page is said aloud', async () => {
  const current = await show();
  act(() => expect(current.page.accept({ all: 'Too little' })).toBe(false));
  expect(ask).toHaveBeenCalledWith({ title: 'Too little', buttons: ['OK'] });
  act(() => expect(current.page.accept({ all: false, kind: '' })).toBe(true));
});

test('a warning stops once, and again after its field has changed', async () => {
  const current = await show();
  const press = (found = {}) => {
    let isAccepted = false;
    act(() => {
      isAccepted = current.page.accept(found, { kind: 'Sure?' });
    });
    return isAccepted;
  };
  expect(press({ 'owners.0.name': 'a' })).toBe(false);
  expect(current.page.form.errors).toEqual({ 'owners.0.name': 'a' });

  // The first press stores 'Sure?' as an error and refuses; the second finds the same text already
  // there and accepts. The earlier press with a fault held the warning back, so it didn't count as
  // seen.
  expect([press(), press()]).toEqual([false, true]);
  expect(current.page.form.errors).toEqual({ kind: 'Sure?' });
  act(() => current.page.form.change({ kind: 'flat' }));
  expect([press(), press()]).toEqual([false, true]);
});
