import { NavigationRouteContext } from '@react-navigation/native';
import { createContext, use, useLayoutEffect, useState } from 'react';

/** Names the sheet around a component: what opens from there lies over it, not beside it. */
export const SheetId = createContext<string | undefined>(undefined);

const lines: Record<string, (() => void)[]> = {};

function queue(place: string, begin: () => void) {
  lines[place] ??= [];
  const line = lines[place];
  line.push(begin);
  if (line[0] === begin) begin();
  return () => {
    const wasFirst = line[0] === begin;
    line.splice(line.indexOf(begin), 1);
    if (wasFirst) line[0]?.();
  };
}

/**
 * The sheets and dialogs of a page open one after another: beside an open one, iPhones refuse the
 * next for good.
 */
export function useTurn(isWanted: boolean) {
  const route = use(NavigationRouteContext);
  const place = use(SheetId) ?? route?.key ?? '';
  const [hasTurn, setTurn] = useState(false);
  useLayoutEffect(() => {
    if (!isWanted) return;
    const leave = queue(place, () => setTurn(true));
    return () => {
      setTurn(false);
      leave();
    };
  }, [isWanted, place]);
  return hasTurn;
}
