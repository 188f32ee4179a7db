/** One page of a list, with what the cloud says about the whole: the number of entries, or of pages. Without either, a short page is the last. */
export type ListPage<Item> = {
  items: readonly (Item | null | undefined)[] | null | undefined;
  total?: number | null;
  pageCount?: number | null;
};

export type Pages<Item> = { items: Item[]; total?: number; page: number; isEnd: boolean };

export type KeyOf<Item> = (item: Item) => string | number | null | undefined;

/** Appends a page. An entry that has moved on to the next page meanwhile is listed once. */
export function withPage<Item>(before: Pages<Item> | undefined, reply: ListPage<Item>, size: number, keyOf?: KeyOf<Item>): Pages<Item> {
  const page = (before?.page ?? 0) + 1;
  const received: readonly (Item | null | undefined)[] = Array.isArray(reply.items) ? reply.items : [];
  const seen = new Set<unknown>();
  const items = [...(before?.items ?? []), ...received].filter((item): item is Item => {
    if (item === null || item === undefined) return false;
    const key = keyOf?.(item) ?? Symbol();
    return !seen.has(key) && !!seen.add(key);
  });
  const total = reply.total ?? undefined;
  const pageCount = reply.pageCount ?? (total === undefined ? undefined : Math.ceil(total / size));
  const isLast = pageCount === undefined ? received.length < size : page >= pageCount;
  return { items, total, page, isEnd: isLast || !received.length };
}
