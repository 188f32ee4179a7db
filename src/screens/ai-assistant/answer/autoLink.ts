/** A run of text, and where it leads if it is an address. */
export type TextPiece = { text: string; target?: string };

// The runs are bounded: without that, a long word makes every position start a search to its end.
const WEB = /(?:(?:https?|ftps?):\/\/|www\.)(?:[\w-]{1,63}\.){1,12}[\w-]{1,63}(?:\/[\w./?%&=#-]*)?(?![\w./?%&=#-])/;
const MAIL = /(?<![a-z\d])[\w.%+-]{1,64}@[a-z\d.-]{1,253}\.[a-z]{2,24}(?![a-z\d])/;
const PHONES = [
  /(?:\+?86[-\s]?)?1[3-9]\d{9}/,
  /\+(?:[1-9]\d{0,2}[-.\s]?)?\d{6,14}/,
  /0\d{2,3}[-\s]\d{7,8}/,
  /\+\d{1,3}[-.\s]\d{2,4}[-.\s]\d{6,8}/,
];
const PHONE = `(?<!\\S)(?:${PHONES.map(({ source }) => source).join('|')})(?!\\d)`;
const ADDRESS = new RegExp(`(${WEB.source})|(${MAIL.source})|${PHONE}`, 'gi');

const dialled = (number: string) => number.replace(/[-\s().]/g, '');

function targetOf([address, web, mail]: RegExpMatchArray) {
  if (web) return /^www\./i.test(web) ? `https://${web}` : web;
  return mail ? `mailto:${mail}` : `tel:${dialled(address)}`;
}

/** Finds the bare web addresses, mail addresses and phone numbers of a text. */
export function autoLinkText(text: string): TextPiece[] {
  const pieces: TextPiece[] = [];
  let done = 0;
  for (const match of text.matchAll(ADDRESS)) {
    pieces.push({ text: text.slice(done, match.index) }, { text: match[0], target: targetOf(match) });
    done = match.index + match[0].length;
  }
  return [...pieces, { text: text.slice(done) }].filter((piece) => piece.text);
}

/** Markdown takes no blanks in a link's target, but the service writes phone numbers with them. */
export const tidyPhoneLinks = (markdown: string) =>
  markdown.replace(/\[([^\]\n]{0,200})\]\(tel:([^)\n]{0,40})\)/g, (_, label: string, number: string) => {
    const isNumber = /^\+?\d[\d\s()-]{6,}$/.test(label.trim());
    return `[${isNumber ? dialled(label) : label}](tel:${dialled(number)})`;
  });
