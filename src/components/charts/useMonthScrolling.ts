import { useEffect, useEffectEvent, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewInstance } from 'react-native';
import { type MonthRow, monthAt, offsetOf } from './scrolling';

/** No movement for so long means that the row has come to rest. */
const REST = 150;

/** Keeps the chosen month in sight, and chooses the one at which the customer stops scrolling. */
export function useMonthScrolling(
  row: MonthRow,
  selected: number,
  onSelect: (index: number) => void,
) {
  const view = useRef<ScrollViewInstance>(null);
  const { step, count, width } = row;

  const offset = useRef(0);
  /** Where the row was moved to from here: coming to rest there is no choice. */
  const target = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const show = useEffectEvent((animated: boolean) => {
    if (!width) return;
    // A wider window has less to scroll, and moves the row by itself.
    offset.current = Math.min(offset.current, Math.max(step * count - width, 0));
    target.current = offset.current;
    // With its neighbours, so that pressing month after month leads on to the last.
    const first = Math.max(selected - 1, 0) * step;
    const last = Math.min(selected + 2, count) * step;
    const isSeen = first >= offset.current && last <= offset.current + width;
    if (isSeen) return;
    target.current = Math.min(offsetOf(selected, row), step * count - width);
    view.current?.scrollTo({ x: target.current, animated });
  });
  useEffect(() => show(false), [width, count]);
  useEffect(() => show(true), [selected]);

  const rest = useEffectEvent(() => {
    if (Math.abs(offset.current - target.current) > 1) onSelect(monthAt(offset.current, row));
  });

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // Browsers report once more when the page has gone, without a size.
    if (!nativeEvent.layoutMeasurement.width) return;
    offset.current = nativeEvent.contentOffset.x;
    clearTimeout(timer.current);
    timer.current = setTimeout(rest, REST);
  };

  return { ref: view, onScroll };
}
