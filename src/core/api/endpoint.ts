import type { UploadFile } from '#/platform/uploadFile';

/** Ids come as numbers or texts and are compared as texts, never calculated with. */
export type Id = string | number;

export const sameId = (a: Id | null | undefined, b: Id | null | undefined) =>
  a != null && b != null && String(a) === String(b);

/** One server operation. `Params` and `Reply` exist only for the type checker. */
export interface Endpoint<Params, Reply> {
  method: 'get' | 'post';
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
): Endpoint<Params, Reply> => ({ method: 'get', path, defaults });

export const post = <Params, Reply = void>(
  path: string,
  defaults?: Partial<Params>,
): Endpoint<Params, Reply> => ({ method: 'post', path, defaults });

export const upload = <Reply>(path: string, part: string): Endpoint<UploadFile, Reply> => ({
  method: 'post',
  path,
  part,
});
