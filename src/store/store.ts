import { useDispatch, useSelector } from 'react-redux';
import { applyMiddleware, legacy_createStore } from 'redux';
import { KvApi } from '#/core/api/KvApi';
import { operations } from './operations';
import { persist } from './persistence';
import { rootReducer } from './rootReducer';
import { sessionOf } from './session';
import type { AppDispatch, RootState } from './types';

export function startStore() {
  const store = legacy_createStore(rootReducer, applyMiddleware(operations));
  return { store, ...persist(store) };
}

/**
 * `ready` resolves when the stored state has been read back, `save` when the present one is stored.
 * `storedUser` reads what is stored now, perhaps by another browser tab.
 */
export const { store, ready, save, storedUser, followOtherTabs } = startStore();

KvApi.connect({ session: () => sessionOf(store.getState()) });

/** Resolves as soon as the state is such. */
export const until = (isSo: (state: RootState) => boolean) =>
  new Promise<void>((resolve) => {
    const stop = store.subscribe(check);
    function check() {
      if (!isSo(store.getState())) return;
      stop();
      resolve();
    }
    check();
  });

export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
