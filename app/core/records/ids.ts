/** Ids come as numbers or as texts, depending on the reply. */

export type Id = string | number | null | undefined;

export const isSameId = (one: Id, other: Id): boolean => String(one) === String(other);

export const hasId = (ids: readonly Id[], id: Id): boolean =>
  ids.some((each) => isSameId(each, id));
