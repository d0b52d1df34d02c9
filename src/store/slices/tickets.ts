import { type Id, sameId } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { NewTicket, Ticket } from '#/core/api/records';
import { downloadFile } from '#/platform/files';
import {
  changeEntry,
  createSlice,
  type EntryChange,
  entryMarks,
  type LoadState,
} from '#/store/factories';
import { during, quietly, request } from '#/store/request';
import type { Operation } from '#/store/types';

interface AnswerFile extends LoadState {
  /** The downloaded file, for `openFile`. */
  fileName?: string;
}

interface TicketsState {
  /** By account, the newest first. */
  lists: Record<string, Ticket[]>;
  /** Files that came with answers, by their ids. */
  files: Record<string, AnswerFile>;
  /** The appeal about whose slow answer the customer has just complained: its page thanks for it. */
  complainedOf: Id | null;
}

interface TicketPage {
  id: Id;
  tickets: Ticket[];
  /** Nothing newer comes before these. */
  isFirst: boolean;
}

const isSame = (one: Ticket) => (other: Ticket) => sameId(one.id, other.id);

const initial: TicketsState = { lists: {}, files: {}, complainedOf: null };

const slice = createSlice('TICKET', initial, {
  receiveTickets: ({ lists }, { id, tickets, isFirst }: TicketPage) => {
    const held = lists[id] ?? [];
    const others = held.filter((ticket) => !tickets.some(isSame(ticket)));
    if (!isFirst) {
      const known = held.map((ticket) => tickets.find(isSame(ticket)) ?? ticket);
      const added = tickets.filter((ticket) => !held.some(isSame(ticket)));
      return { lists: { ...lists, [id]: [...known, ...added] } };
    }
    // One that was written a moment ago may be missing in the server's list still.
    const newest = held.findIndex((ticket) => !others.includes(ticket));
    const waiting = newest < 0 ? others : others.slice(0, newest);
    return { lists: { ...lists, [id]: [...waiting, ...tickets, ...others.slice(waiting.length)] } };
  },
  changeFile: ({ files }, change: EntryChange<AnswerFile>) => ({
    files: changeEntry(files, change),
  }),
  addTicket: ({ lists }, { id, ticket }: { id: Id; ticket: Ticket }) => ({
    lists: { ...lists, [id]: [ticket, ...(lists[id] ?? [])] },
  }),
  changeTicket: (
    { lists },
    { id, ticketId, ...change }: { id: Id; ticketId: Id } & Partial<Omit<Ticket, 'id'>>,
  ) => ({
    lists: {
      ...lists,
      [id]: (lists[id] ?? []).map((item) =>
        sameId(item.id, ticketId) ? { ...item, ...change } : item,
      ),
    },
  }),
});

export const { reducer: tickets, set: setTickets } = slice;
const { receiveTickets, changeFile, addTicket, changeTicket } = slice.actions;

/** One page of an account's appeals. Those already held stay, and are brought up to date. */
export const fetchTickets =
  (id: Id, part: { limit: number; offset: number }): Operation<Promise<Ticket[]>> =>
  async (dispatch) => {
    const { tickets } = await request(dispatch, {
      call: () => KvApi.fetchTickets({ account_id: id, ...part }),
      done: ({ tickets }) => receiveTickets({ id, tickets, isFirst: part.offset === 0 }),
    });
    return tickets;
  };

export const createTicket =
  (ticket: NewTicket): Operation<Promise<Ticket>> =>
  async (dispatch, getState) => {
    const { object_id, account_id, full_name, phone, email, message, files } = ticket;
    const { category_code, subcategory_code, way_communications } = ticket;
    const created = await request(dispatch, {
      call: () =>
        getState().main.isEntity
          ? KvApi.createEntityTicket({
              organization_id: object_id || null,
              account_id,
              full_name,
              phone,
              email,
              category_code,
              subcategory_code,
              way_communications,
              message,
              files,
            })
          : KvApi.createTicket(ticket),
    });
    if (account_id) dispatch(addTicket({ id: account_id, ticket: created.ticket }));
    return created.ticket;
  };

export const evaluate =
  (id: Id, ticketId: Id, score: number, comment: string): Operation<Promise<void>> =>
  (dispatch) =>
    request(dispatch, {
      call: () => KvApi.evaluate({ ticket_id: ticketId, score, comment }),
      done: () => changeTicket({ id, ticketId, rating: score }),
    });

/** Complains that an appeal has not been answered yet; the complaint is an appeal of its own. */
export const createComplainTicket =
  (id: Id, ticketId: Id, message: string, files: Id[]): Operation<Promise<void>> =>
  async (dispatch) => {
    const { ticket } = await request(dispatch, {
      call: () => KvApi.complainTicket({ ticket_id: ticketId, message, files }),
      done: () => changeTicket({ id, ticketId, can_complain: false }),
    });
    dispatch(addTicket({ id, ticket }));
  };

/** Never rejects: the file's entry tells of a failure. */
export const ticketDownloadFile =
  ({ id, name, link }: { id: Id; name: string; link: string }): Operation<Promise<unknown>> =>
  (dispatch) => {
    const download = async () =>
      dispatch(changeFile({ id, fileName: await downloadFile(link, name) }));
    return quietly(during(dispatch, { marks: entryMarks(changeFile, id) }, download));
  };
