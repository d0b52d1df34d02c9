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
import { during, quietly, request, share } from '#/store/request';
import type { Operation } from '#/store/types';

export interface TicketListEntry extends LoadState {
  /** Newest first. */
  items?: Ticket[];
  loadedAllElements?: boolean;
}

export interface AnswerFile extends LoadState {
  /** The downloaded file, for `openFile`. */
  fileName?: string;
}

export interface TicketsState {
  /** By account. */
  lists: Record<string, TicketListEntry>;
  /** Files that came with answers, by their ids. */
  files: Record<string, AnswerFile>;
}

const initial: TicketsState = { lists: {}, files: {} };

const slice = createSlice('TICKET', initial, {
  changeList: ({ lists }, change: EntryChange<TicketListEntry>) => ({
    lists: changeEntry(lists, change),
  }),
  changeFile: ({ files }, change: EntryChange<AnswerFile>) => ({
    files: changeEntry(files, change),
  }),
  addTicket: ({ lists }, { id, ticket }: { id: Id; ticket: Ticket }) => ({
    lists: changeEntry(lists, { id, items: [ticket, ...(lists[id]?.items ?? [])] }),
  }),
  changeTicket: (
    { lists },
    { id, ticketId, ...change }: { id: Id; ticketId: Id } & Partial<Omit<Ticket, 'id'>>,
  ) => ({
    lists: changeEntry(lists, {
      id,
      items: lists[id]?.items?.map((item) =>
        sameId(item.id, ticketId) ? { ...item, ...change } : item,
      ),
    }),
  }),
});

export const tickets = slice.reducer;
const { changeList, changeFile, addTicket, changeTicket } = slice.actions;

const PAGE = 10;

/** Loads an account's appeals once; with `loadMore` the next page follows those already held. */
export const fetchTickets =
  (id: Id, loadMore = false): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    const itemsHeld = () => getState().tickets.lists[id]?.items ?? [];
    const offset = itemsHeld().length;
    if (offset > 0 && (!loadMore || getState().tickets.lists[id]?.loadedAllElements)) return;

    const load = () =>
      request(dispatch, {
        marks: entryMarks(changeList, id),
        call: () => KvApi.fetchTickets({ account_id: id, limit: PAGE, offset }),
        done: ({ tickets }) => {
          const held = itemsHeld();
          const isNew = (ticket: Ticket) => !held.some((item) => sameId(item.id, ticket.id));
          return changeList({
            id,
            items: [...held, ...tickets.filter(isNew)],
            loadedAllElements: tickets.length < PAGE,
          });
        },
      });
    return quietly(share(`tickets ${id}`, load));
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
