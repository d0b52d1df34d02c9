import type { UploadFile } from '#/platform/uploadFile';

/** Ids come as numbers or texts and are compared as texts, never calculated with. */
export type Id = string | number;

export const sameId = (a: Id | null | undefined, b: Id | null | undefined) =>
  a != null && b != null && String(a) === String(b);

/** What becomes of a call whose customer is gone before its answer, behind the lock or without a session. */
type Purpose =
  /** Nobody waits any more for what it would bring. */
  | 'read'
  /** The customer is told once he is back. If the server hasn't taken it by then, it never will. */
  | 'write'
  /** The same, but sent once more when he is back: nobody writes an appeal twice. */
  | 'appeal'
  /** About the session itself, to which nobody may come back: told at once. */
  | 'session';

/** One server operation. `Params` and `Reply` exist only for the type checker. */
export interface Endpoint<Params, Reply> {
  method: 'get' | 'post';
  purpose: Purpose;
  path: string;
  /** Values sent when the caller gives none. */
  defaults?: Partial<Params>;
  /** Name of the multipart part; only uploads have one. */
  part?: string;
  types?: (params: Params) => Reply;
}

export type ParamsOf<E> = E extends Endpoint<infer P, unknown> ? P : never;
export type ReplyOf<E> = E extends { types?: (params: never) => infer R } ? R : never;

export const get = <Params, Reply>(
  path: string,
  defaults?: Partial<Params>,
): Endpoint<Params, Reply> => ({ method: 'get', purpose: 'read', path, defaults });

export const post = <Params, Reply = void>(
  path: string,
  defaults?: Partial<Params>,
): Endpoint<Params, Reply> => ({ method: 'post', purpose: 'write', path, defaults });

export const upload = <Reply>(path: string, part: string): Endpoint<UploadFile, Reply> => ({
  method: 'post',
  purpose: 'write',
  path,
  part,
});

export const withPurpose = <Params, Reply>(
  purpose: Purpose,
  endpoint: Endpoint<Params, Reply>,
): Endpoint<Params, Reply> => ({ ...endpoint, purpose });
