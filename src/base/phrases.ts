export type Piece<Page> = { text: string; page?: Page };

/** Cuts a sentence at the names of documents, so that they can be drawn as links. */
export function cutAtPhrases<Page extends string>(sentence: string, phrases: Record<Page, string>): Piece<Page>[] {
  const pieces: Piece<Page>[] = [];
  let rest = sentence;
  while (rest) {
    const found = (Object.entries(phrases) as [Page, string][])
      .map(([page, text]) => ({ page, text, at: text ? rest.indexOf(text) : -1 }))
      .filter(({ at }) => at >= 0)
      .sort((a, b) => a.at - b.at)[0];
    if (!found) return [...pieces, { text: rest }];
    if (found.at > 0) pieces.push({ text: rest.slice(0, found.at) });
    pieces.push({ text: found.text, page: found.page });
    rest = rest.slice(found.at + found.text.length);
  }
  return pieces;
}
