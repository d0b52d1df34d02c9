import { rootReducer } from '#/store/rootReducer';
import { customerLeft } from '#/store/session';
import { appealText } from '../appealText';
import {
  anyTopic,
  type SummaryBlock,
  type Topic,
  type TopicContext,
  type TopicStore,
} from './topic';

interface Known extends Partial<Omit<TopicContext, 'store'>> {
  store?: Partial<TopicStore>;
}

/** What a topic knows in a test: an owner with one account, and what the test adds. */
export const contextWith = ({ store, ...known }: Known = {}): TopicContext => ({
  account: { id: 11, number: '6300011' },
  object: { id: 1, address: 'Самара, ул. Лесная, 1', accounts: [] },
  ownerName: 'Белова Анна',
  accounts: [{ id: 11, number: '6300011' }],
  client: { surname: 'Белова', name: 'Анна' },
  phone: '+79120000001',
  store: { ...rootReducer(undefined, customerLeft()), ...store },
  ...known,
});

/** The whole text of an owner's appeal without a comment or files, line by line. */
export const linesWith = <Value extends object>(
  topic: Topic<Value>,
  value: Value,
  context = contextWith(),
) =>
  appealText({
    appeal: { message: '', status: 'Собственник', newsSub: false },
    topic: anyTopic(topic),
    value,
    context,
    files: [],
  }).split('\r\n');

/** The summary as texts, without the rows that aren't shown. */
export const summaryWith = <Value extends object>(
  topic: Topic<Value>,
  value: Value,
  context = contextWith(),
) =>
  topic
    .summary?.(value, context)
    .map(({ header, rows }: SummaryBlock) => [
      header,
      ...rows
        .filter((row) => row.value)
        .map((row) => [row.title, row.value].filter(Boolean).join(': ')),
    ]);

/** The fields that don't pass, with their messages. */
export const wrongIn = <Value extends object>(
  topic: Topic<Value>,
  value: Value,
  context = contextWith(),
) =>
  Object.fromEntries(
    Object.entries(topic.check?.(value, context) ?? {}).filter(([, message]) => message),
  );
