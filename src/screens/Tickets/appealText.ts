import type { Id } from '#/core/api/endpoint';
import { formatDate } from '#/core/dates';
import { type Appeal, commentOf, type Occasion } from './appeal';
import type { AnyTopic, TopicContext } from './topics/topic';

/** A slot's name and the ids of what was uploaded into it. */
interface AttachedFiles {
  name: string;
  ids: Id[];
}

interface Parts {
  appeal: Pick<Appeal, 'message' | 'status' | 'newsSub'>;
  topic: AnyTopic;
  value: object;
  context: TopicContext;
  files: AttachedFiles[];
}

type Line = string | false | undefined;

/** The office reads these texts by machine: labels, order and line ends are fixed. */
const joined = (lines: Line[]) => lines.filter(Boolean).join('\r\n');

const headOf = ({ ownerName, object }: TopicContext) => [
  'Тип клиента: Физическое лицо',
  `Дата формирования заявки: ${formatDate(new Date())}`,
  `ФИО владельца лицевого счета: ${ownerName}`,
  `Адрес объекта по лицевому счету: ${object?.address ?? ''}`,
];

const attachmentsOf = (files: AttachedFiles[]) =>
  files.length > 0 &&
  joined([
    'Приложенные документы: ',
    ...files.map(({ name, ids }) => `${name}: ${ids.join(', ')}`),
  ]);

/** The text of an appeal whose reason has a topic. */
export function appealText({ appeal, topic, value, context, files }: Parts) {
  const { message, status, newsSub } = appeal;
  const section = topic.text?.(value, context) ?? [];
  const isFirst = topic.textPlace === 'beforeStatus';
  return joined([
    ...headOf(context),
    message && `Комментарий: ${message}`,
    ...(isFirst ? section : []),
    `Статус заявителя: ${status}`,
    ...(isFirst ? [] : section),
    ' ',
    attachmentsOf(files),
    newsSub &&
      '\r\nЖелаю получать информационные и рекламные сообщения об акциях и сервисах компании',
  ]);
}

const REPRESENTATIVES = ['Законный представитель', 'Третье лицо/родственник'];

/** The lines about the applicant when a form makes several appeals: the office expects all labels. */
const applicantLines = (status: string, birthday: string | undefined): Line[] => [
  ' ',
  `Статус заявителя: ${status}`,
  birthday && `Дата рождения: ${birthday}`,
  'Данные документа, удостоверяющего личность:',
  'Тип документа: ',
  'Номер: ',
  'Дата выдачи: ',
  'Кем выдан: ',
  ...(REPRESENTATIVES.includes(status)
    ? [' ', 'Данные доверенности:', 'Тип документа: ', 'Номер: ', 'Дата выдачи: ']
    : []),
];

/** The text of one of several appeals, from what the topic says in it. */
const partialAppealText = (
  { message, status }: Pick<Appeal, 'message' | 'status'>,
  section: string,
  context: TopicContext,
) =>
  joined([
    message,
    ...headOf(context),
    section,
    ...applicantLines(status, context.client.birthday),
  ]);

export interface AppealText {
  /** Tells the text from the others that the same form makes. */
  key: string;
  message: string;
}

interface Written extends Omit<Parts, 'appeal' | 'topic' | 'value'> {
  appeal: Appeal;
  occasion: Occasion;
  /** Most reasons have none. */
  topic?: AnyTopic;
  value?: object;
}

/** What is sent: one text, or as many as the topic's form makes appeals. */
export function appealTexts({ appeal, occasion, topic, value = {}, context, files }: Written) {
  const written = { ...appeal, message: commentOf(appeal, occasion) };
  if (topic?.texts) {
    return topic
      .texts(value, context)
      .map((key): AppealText => ({ key, message: partialAppealText(written, key, context) }));
  }
  const head = occasion.isEntity ? `Номер договора ${appeal.account.number}\n` : '';
  const message = topic
    ? appealText({ appeal: written, topic, value, context, files })
    : head + written.message;
  return [{ key: '', message }];
}
