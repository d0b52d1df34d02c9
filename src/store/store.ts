import { useDispatch, useSelector } from 'react-redux';
import { applyMiddleware, legacy_createStore } from 'redux';
import { operations } from './operations';
import { persist } from './persistence';
import { rootReducer } from './rootReducer';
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

export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
