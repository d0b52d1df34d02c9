import { type ComponentType, useEffect, useState } from 'react';
import { Loading } from '#/components/page/Loading';

const RETRY_DELAY = 2000;

/** The first page has the connection for itself until then. */
const HEAD_START = 3000;

const pause = (delay: number) => new Promise((resolve) => setTimeout(resolve, delay));

/** Begins anew after a lost connection. */
const insist = <Script,>(load: () => Promise<Script>): Promise<Script> =>
  load().catch(async () => {
    await pause(RETRY_DELAY);
    return insist(load);
  });

let queue: Promise<unknown> | undefined;

/** Fetches the scripts of pages that may be opened next, one after another. */
function fetchInAdvance(fetch: () => Promise<void>) {
  queue = (queue ?? pause(HEAD_START)).then(fetch).then(() => pause(100));
}

/**
 * A page whose script is fetched when it is opened, or in advance as soon as the first page has had
 * its time: what few customers open keeps nobody waiting at the start.
 */
export function loadedLater(
  load: () => Promise<ComponentType>,
  { isUrgent = false } = {},
): ComponentType {
  let Screen: ComponentType | undefined;
  let coming: Promise<void> | undefined;
  const fetch = () => {
    coming ??= insist(load).then((screen) => {
      Screen = screen;
    });
    return coming;
  };
  if (isUrgent) fetch();
  else fetchInAdvance(fetch);

  // Not `lazy`: React holds back what it has suspended for 300 ms, even when it is there already.
  return function LaterPage() {
    const [Shown, setShown] = useState(() => Screen);
    useEffect(() => {
      fetch().then(() => setShown(() => Screen));
    }, []);
    return Shown ? <Shown /> : <Loading />;
  };
}
