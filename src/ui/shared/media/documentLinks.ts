export type LinkAnswer = 'load' | 'open' | 'drop';

type Request = {
  url: string;
  isTopFrame: boolean;
  /** The page that the view was given. */
  uri: string;
  /** Until the first page is there, an address that redirects may lead on. */
  isFirstPageLoaded: boolean;
};

/** The same page written in another way: letter case of the host, a last slash, http for https, a place in the page. */
function samePage(one: string, other: string) {
  const plain = (address: string) => {
    const { host, pathname, search } = new URL(address);
    return host + pathname.replace(/\/+$/, '') + search;
  };
  try {
    return plain(one) === plain(other);
  } catch {
    return one === other;
  }
}

/** What becomes of an address that a document wants to go to: loaded in the view, opened by the phone, or dropped. */
export function judgeLink({ url, isTopFrame, uri, isFirstPageLoaded }: Request, loadsLinks: boolean): LinkAnswer {
  if (/^(mailto|tel):/i.test(url)) return 'open';
  if (/^about:(blank|srcdoc)/i.test(url)) return 'load';
  if (!/^https?:\/\//i.test(url)) return 'drop';
  return !isTopFrame || !isFirstPageLoaded || loadsLinks || samePage(url, uri) ? 'load' : 'open';
}
