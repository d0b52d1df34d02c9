/*
 * Leads the customer through an appeal step by step and sends it at the end. The entered data live
 * in one form value, the files beside it, and the chosen reason decides through its topic which
 * form, file slots and checks apply. The list of steps is worked out anew on each render, so a
 * change of reason can shorten it. "Next" checks the current step, and the last step checks them
 * all again before sending. An outcome, once set, replaces the whole wizard with the closing page.
 */
import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsRow } from '#/components/buttons/ButtonsRow';
import { idsOf, idsToSend, useAttachments } from '#/components/form/attachments';
import { Loading } from '#/components/page/Loading';
import { Page } from '#/components/page/Page';
import { layout } from '#/components/style/theme';
import type { TicketCategory } from '#/core/api/records';
import { device, useIsTablet } from '#/platform/device';
import { ask } from '#/platform/dialog';
import { askBeforeClosing } from '#/platform/unsaved';
import { ApplicantStep } from './ApplicantStep';
import { type Appeal, applicantFor, findReason, type Occasion } from './appeal';
import {
  applicantErrors,
  fileErrors,
  keyOf,
  reasonErrors,
  summaryErrors,
  textErrors,
} from './appealChecks';
import { appealTexts } from './appealText';
import { FilesStep } from './FilesStep';
import { type Errors, errorsAt } from './formPart';
import { ReasonStep } from './ReasonStep';
import { SentPage, useOutcome } from './SentPage';
import { StepHeader } from './StepHeader';
import { SummaryStep } from './SummaryStep';
import { useSending } from './sending';
import { TextStep } from './TextStep';
import { topicOf } from './topics/index';
import type { Reason } from './topics/topic';
import { useFormPart } from './useFormPart';
import { useTopic } from './useTopic';

const titles = {
  reason: 'Выберите тему обращения',
  details: 'Опишите суть обращения',
  applicant: 'Внесите данные заявителя',
  files: 'Вложите скан-копии документов',
  summary: 'Проверьте заполнение и отправьте обращение',
};

/**
 * Tied to the titles, so a step can't be added without one.
 */
type Step = keyof typeof titles;

/** Phones tell of a field that is left, and so of its last change, after the press that leaves it. */
const BLUR_DELAY = device.isWeb ? 0 : 50;

/** In lower windows what stands still would leave no room for the form. */
const LOW = 480;

interface Props {
  occasion: Occasion;
  initial: Appeal;
  prefilledData?: object;
}

/** An appeal from its reason to its sending. */
export function Wizard({ occasion, initial, prefilledData }: Props) {
  const { attempt } = occasion;
  const navigation = useNavigation();
  const { form, latest, accept, scrollRef, contentRef } = useFormPart(initial);
  const isTablet = useIsTablet();
  const isLow = useWindowDimensions().height < LOW;
  const attachments = useAttachments();
  const sendAll = useSending(occasion);
  // A settled reason needs no first step, unless the account has to be typed there.
  const [chosenStep, setStep] = useState<Step>(
    initial.reason && initial.account.number ? 'details' : 'reason',
  );
  // Remembers the furthest step passed together with the appeal as it was then. Going back from
  // step 3 to 0 keeps 3 open in the header; once the appeal is another object, only the current
  // step counts.
  const [reached, setReached] = useState({ step: chosenStep, appeal: form.value });
  const [outcome, setOutcome] = useOutcome();
  // A ref and not state, because a second press may come before the next render.
  const isBusy = useRef(false);

  const appeal = form.value;
  const { category, reason } = appeal;

  // The applicant is fitted to the reason being chosen, not to the one still on screen. Files are
  // dropped with any choice, since the slots they lie in depend on the reason.
  const choose = (next: { category: TicketCategory | null; reason: TicketCategory | null }) => {
    const hasTopic = !!topicOf(next.reason?.code, occasion.isEntity);
    form.change({ ...next, ...(next.reason && applicantFor(latest(), occasion, hasTopic)) });
    attachments.clear();
  };
  // For a topic's form that sends the customer to another reason. If the catalogue lacks that
  // reason, or none is given, the present category stays and the customer picks on the first step.
  const changeReason = (next: Reason | null) => {
    const found = next && findReason(occasion.catalogue, next.category, next.code);
    if (found?.reason) return choose(found);
    choose({ category: latest().category, reason: null });
    setStep('reason');
  };

  const { hasTopic, isComing, context, slots, topic, value, path, props } = useTopic({
    form,
    latest,
    occasion,
    prefilledData,
    onChangeReason: changeReason,
    emptySlot: (key) => {
      for (const file of attachments.places[key] ?? []) attachments.remove(key, file);
    },
  });
  // Only an explicit false from hasFields blocks the details; a topic without that method, or no
  // topic at all, gives undefined and passes.
  const isUnready = isComing || topic?.hasFields?.(value, context) === false;
  // A text here means the matter ends without an appeal: it cuts the steps to two and becomes the
  // heading of the closing page.
  const settled = topic?.settled?.(value, context);

  // Five steps at most. Before a sign-in, or when the topic has no file slots, the files fall out
  // and four remain.
  const steps: Step[] = settled
    ? ['reason', 'details']
    : [
        'reason',
        'details',
        'applicant',
        ...(attempt || slots.length === 0 ? [] : (['files'] as const)),
        'summary',
      ];
  // The chosen step may have vanished, as "files" does when the slots go; "details" is in both
  // lists.
  const step = steps.includes(chosenStep) ? chosenStep : 'details';
  const current = steps.indexOf(step);
  // After any change the later steps have to be passed again.
  const reachable = reached.appeal === appeal ? steps.indexOf(reached.step) : current;

  // Nothing is at stake before a category is chosen or after the outcome is set, so leaving is
  // then free of questions.
  const isUnsent = !!category && !outcome;
  useEffect(() => (isUnsent ? askBeforeClosing() : undefined), [isUnsent]);
  usePreventRemove(isUnsent, async ({ data: { action } }) => {
    // A lost session or a sign-out isn't the customer's wish to leave this page.
    const isLeaving =
      action.type === 'RESET' ||
      (await ask({
        title: 'Вы уверены, что хотите выйти из создания обращения?',
        text: 'Все введенные данные будут утеряны',
        buttons: ['Да', 'Отмена'],
        destructive: 'Да',
      })) === 'Да';
    // The removal was held back, so the same action has to be dispatched again once leaving is
    // agreed.
    if (isLeaving) navigation.dispatch(action);
  });

  // Kept as functions, so that checks run when asked for: one step's on "Next", all of them before
  // sending. Errors of a topic's form are placed under its path, where its fields look for them.
  const errorsOn: Record<Step, () => Errors> = {
    reason: () => reasonErrors(appeal, occasion),
    details: () =>
      path && topic?.Form
        ? errorsAt(path, topic.check?.(value, context) ?? {})
        : textErrors(appeal, occasion),
    applicant: () => applicantErrors(appeal, occasion, hasTopic),
    files: () => fileErrors(slots, attachments.places),
    summary: () => ({
      ...(path && errorsAt(path, topic?.checkEnding?.(value, context) ?? {})),
      ...summaryErrors(appeal, occasion, !!topic?.isForNewAccount),
    }),
  };

  // Goes by the present slots, so files under a key that no slot has any more are neither shown in
  // the summary nor sent.
  const usedSlots = slots.flatMap((slot) => {
    const files = attachments.places[keyOf(slot)];
    return files ? [{ name: slot.name, files }] : [];
  });

  const send = async () => {
    const ids = await idsToSend(usedSlots.flatMap((slot) => slot.files));
    // Without ids nothing is sent, and as no outcome is set the customer stays on the summary.
    if (!ids) return;
    const texts = appealTexts({
      appeal,
      occasion,
      topic,
      value,
      context,
      files: usedSlots.map((slot) => ({ name: slot.name, ids: idsOf(slot.files) })),
    });
    const isSent = await sendAll(appeal, texts, {
      files: ids,
      isForNewAccount: topic?.isForNewAccount,
    });
    if (!isSent) return;
    setOutcome({
      header: 'Обращение успешно отправлено!',
      text: `Обработка заявки происходит в течение 30 дней. Ответ на обращение ${
        attempt ? 'придет вам на почту.' : 'будет размещен в личном кабинете.'
      }`,
    });
  };

  const goOn = async () => {
    const warnings =
      step === 'details' && path ? errorsAt(path, topic?.warn?.(value, context) ?? {}) : {};
    // Warnings come from the topic's form alone and are handed over apart from the errors; accept
    // decides whether to go on.
    if (!accept(errorsOn[step](), warnings)) {
      if (step === 'reason' && appeal.account.number && !reason) {
        await ask({ title: 'Необходимо выбрать тему и причину обращения', buttons: ['OK'] });
      }
      return;
    }
    // Past the last step there is no next one, and the end of the function takes over.
    const next = steps[current + 1];
    if (next) {
      setStep(next);
      return setReached({ step: next, appeal: latest() });
    }
    // Has to come before the final check: a settled matter is closed without sending anything.
    if (settled) return setOutcome({ header: settled });
    // Documents may have been removed since their step was passed.
    const wrong = steps.find((other) => Object.values(errorsOn[other]()).some(Boolean));
    // The promise of the sending is returned, so "Next" stays busy until it ends.
    if (!wrong) return send();
    // Back to the first step with an error, whose messages are then shown there.
    setStep(wrong);
    accept(errorsOn[wrong]());
  };

  // The press waits for the field's last change, which may render anew in the meantime. The ref
  // then yields the goOn of that render; the one captured at the press would check the old value.
  const handler = useRef(goOn);
  useLayoutEffect(() => {
    handler.current = goOn;
  });
  const leaveField = (then: () => void) => {
    Keyboard.dismiss();
    setTimeout(then, BLUR_DELAY);
  };
  // Busy is set before the delay, so a double press counts once. It is lifted after a failure too,
  // or the button would stay dead.
  const pressNext = () => {
    if (isBusy.current) return;
    isBusy.current = true;
    leaveField(() => {
      handler.current().finally(() => {
        isBusy.current = false;
      });
    });
  };
  // An index outside the list leaves the step as it is.
  const goTo = (index: number) => leaveField(() => setStep(steps[index] ?? step));

  // Must stay below all hooks, whose order may not differ between renders.
  if (outcome) return <SentPage {...outcome} />;

  const isLast = current === steps.length - 1;
  const content: Record<Step, () => ReactNode> = {
    reason: () => (
      <>
        <ReasonStep
          form={form}
          occasion={occasion}
          object={context.object}
          isLocked={!!initial.reason && reason === initial.reason}
          onChoose={choose}
          onRedirect={changeReason}
        />
        {topic?.Choice && <topic.Choice {...props} />}
      </>
    ),
    details: () => {
      if (isComing) return <Loading />;
      return topic?.Form ? <topic.Form {...props} /> : <TextStep form={form} occasion={occasion} />;
    },
    applicant: () => <ApplicantStep form={form} occasion={occasion} hasTopic={hasTopic} />,
    files: () => <FilesStep form={form} slots={slots} attachments={attachments} />,
    summary: () => (
      <SummaryStep
        form={form}
        occasion={occasion}
        object={context.object}
        birthday={context.client.birthday}
        hasTopic={hasTopic}
        blocks={topic?.summary?.(value, context)}
        isForNewAccount={topic?.isForNewAccount}
        slots={usedSlots}
        ending={topic?.Ending && <topic.Ending {...props} />}
      />
    ),
  };

  const header = (
    <StepHeader
      title={titles[step]}
      count={steps.length}
      current={current}
      reachable={Math.max(reachable, current)}
      onPress={goTo}
    />
  );

  // At the bottom edge for a thumb, below the form on wide or low windows.
  const areButtonsBelow = isTablet || isLow;
  const buttons = (
    <ButtonsRow style={areButtonsBelow && styles.below}>
      {current > 0 && <Button inverted title="Назад" onPress={() => goTo(current - 1)} />}
      <Button
        title={isLast ? (settled ? 'Согласен' : 'Отправить') : 'Далее'}
        disabled={isUnready && step === 'details'}
        onPress={pressNext}
      />
    </ButtonsRow>
  );

  // The key mounts a new page for each step, so none inherits the scroll position of the last. The
  // entered data survive, as they are held above it.
  return (
    <Page
      key={step}
      scrollRef={scrollRef}
      header={!isLow && header}
      footer={!areButtonsBelow && buttons}
    >
      <View ref={contentRef} style={styles.fill}>
        {isLow && header}
        <View style={styles.content}>
          {content[step]()}
          {areButtonsBelow && buttons}
        </View>
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  fill: { flexGrow: 1 },
  content: {
    flexGrow: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 640,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingBottom: 24,
  },
  below: { marginTop: 24 },
});
