/*
 * Follows the reason chosen in the appeal, fetches its topic and puts that topic's starting values
 * into the form. Until the topic is there, the result says isComing and offers no slots.
 * Afterwards it carries the topic, its value, its file slots and the props for its fields. Values
 * are kept by reason code, so going back to an earlier reason finds what was typed there.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { shallowEqual } from 'react-redux';
import { replaceOldBuild } from '#/platform/updates';
import { useAppDispatch, useAppSelector } from '#/store/store';
import type { Appeal, Occasion } from './appeal';
import type { FormPart } from './formPart';
import { contextOf, readStore } from './topics/context';
import { topicOf } from './topics/index';
import type { AnyTopic, ChangeReason, Reason, Slot } from './topics/topic';

interface Opened {
  code: string;
  topic: AnyTopic;
  changeReason: ChangeReason;
}

interface Options {
  form: FormPart<Appeal>;
  /** The appeal as it is by now, for what comes later. */
  latest: () => Appeal;
  occasion: Occasion;
  /** Laid over what the form of the first reason starts with. */
  prefilledData?: object;
  onChangeReason: (reason: Reason | null) => void;
  emptySlot: (key: string) => void;
}

const RETRY_DELAY = 2000;

const additionalFiles: Slot = { name: 'Дополнительные файлы' };

/** All that the topic of the chosen reason adds to an appeal. It is fetched and opened here. */
export function useTopic(options: Options) {
  const { form, latest, occasion, prefilledData, onChangeReason, emptySlot } = options;
  const dispatch = useAppDispatch();
  const store = useAppSelector(readStore, shallowEqual);
  const context = contextOf(form.value, occasion, store);
  // The state keeps the code of the first render, so prefilledData is laid only over the reason
  // the form began with, not over one chosen later.
  const [presetCode] = useState(form.value.reason?.code);
  const [opened, setOpened] = useState<Opened>();

  const { isEntity, attempt } = occasion;
  const code = form.value.reason?.code;
  const hasTopic = !!topicOf(code, isEntity);

  const open = useEffectEvent((next: Opened) => {
    // The fetch may end long after the render that began it, and change replaces topics as a
    // whole. Taking them from latest keeps what was entered meanwhile.
    const { topics } = latest();
    const start =
      next.code === presetCode && prefilledData
        ? { ...next.topic.initial, ...prefilledData }
        : next.topic.initial;
    form.change({ topics: { ...topics, [next.code]: topics[next.code] ?? start } });
    setOpened(next);
    // With an attempt at hand, the topic's own opening step is skipped.
    if (!attempt && next.topic.open) dispatch(next.topic.open(context, next.changeReason));
  });
  const leave = useEffectEvent(onChangeReason);

  useEffect(() => {
    const fetch = topicOf(code, isEntity);
    if (!code || !fetch) return;
    let isCurrent = true;
    // Bound to one run of the effect: once the reason has changed, a late call from the former
    // topic does nothing.
    const changeReason: ChangeReason = (reason) => {
      if (isCurrent) leave(reason);
    };
    const start = () =>
      fetch()
        .catch(replaceOldBuild)
        .then(
          (topic) => {
            if (isCurrent) open({ code, topic, changeReason });
          },
          () => {
            // The script comes as soon as there is a connection again.
            if (isCurrent) setTimeout(start, RETRY_DELAY);
          },
        );
    // A failed fetch is tried again after 2000 ms, without a limit, for as long as this reason
    // stays chosen.
    start();
    return () => {
      isCurrent = false;
    };
  }, [code, isEntity]);

  if (!hasTopic) return { hasTopic, context, slots: [additionalFiles] };
  // Right after a switch, opened still holds the former topic. Comparing the codes keeps it from
  // being drawn with the new reason's values.
  if (!code || opened?.code !== code) return { hasTopic, isComing: true, context, slots: [] };

  const { topic, changeReason } = opened;
  const value = form.value.topics[code] ?? topic.initial;
  // The topic's own slots come first. The extra one is dropped for 'none', is a must for
  // 'required', and is optional otherwise.
  const slots = [
    ...(topic.slots?.(value, context) ?? []),
    ...(topic.extraSlot === 'none'
      ? []
      : [{ ...additionalFiles, required: topic.extraSlot === 'required' }]),
  ];
  return {
    hasTopic,
    context,
    slots,
    topic,
    value,
    path: `topics.${code}`,
    props: { form: form.part('topics').part(code), context, changeReason, emptySlot },
  };
}
