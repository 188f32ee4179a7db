/*
 * Fetches a page's HTML and shows it in an iframe, with a base address and a script that posts
 * pressed links to the app. A link that `admits` accepts changes `address`, which makes the effect
 * fetch again; until `page` belongs to the current `address`, a waiting box stands in its place.
 * When the fetch fails, the iframe loads the address directly, without the added scripts.
 */
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { DocumentFrameProps } from './types';

/** Tells the app which link was pressed, in place of following it. */
const reportLinks = `document.addEventListener('click', function (event) {
  var link = event.target.closest && event.target.closest('a[href]');
  if (!link || link.getAttribute('href')[0] === '#') return;
  event.preventDefault();
  parent.postMessage({ link: link.href }, '*');
});`;

const insideHead = (html: string, base: string) => {
  // Relative links and pictures resolve against this address, since `srcDoc` has none of its own.
  // A quote in it would end the attribute, so it is encoded.
  const head = `<base href="${base.replaceAll('"', '%22')}">`;
  // The replacement is a function because in a replacement string a `$` from the address could be
  // taken for a pattern such as `$&`.
  return /<head[^>]*>/i.test(html) ? html.replace(/<head[^>]*>/i, (tag) => tag + head) : head + html;
};

/** The page stands in a sandboxed frame, which cannot touch the app. A page that may not be read is shown as it is, links and all. */
export function DocumentFrame({ uri, admits, script = '', showsLoading = false, onLoading, style }: DocumentFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [address, setAddress] = useState({ from: uri, to: uri });
  const [page, setPage] = useState<{ of: typeof address; html?: string }>();
  // A new `uri` drops whatever page links had led to. `from` remembers the property, so following
  // a link from A to B gives `{ from: A, to: B }` and is not undone here.
  if (address.from !== uri) setAddress({ from: uri, to: uri });
  // The effects read the callbacks from here; as dependencies, functions made anew in each render
  // would start the fetch again.
  const latest = useRef({ admits, onLoading });
  latest.current = { admits, onLoading };

  useEffect(() => {
    let isWanted = true;
    latest.current.onLoading?.(true);
    // An answer for an earlier address, or one that comes after unmounting, is ignored.
    const show = (html?: string) => isWanted && setPage({ of: address, html });
    fetch(address.to)
      .then(async (reply) => show(insideHead(await reply.text(), reply.url)))
      .catch(() => show());
    return () => {
      isWanted = false;
    };
  }, [address]);

  useEffect(() => {
    const follow = ({ source, data }: MessageEvent) => {
      // Other windows and frames can post messages here too; only those of this frame count.
      if (source !== frame.current?.contentWindow || typeof data?.link !== 'string') return;
      if (latest.current.admits({ url: data.link, isTopFrame: true })) setAddress((shown) => ({ ...shown, to: data.link }));
    };
    window.addEventListener('message', follow);
    return () => window.removeEventListener('message', follow);
  }, []);

  // Compared by identity, so a link to the same address also counts as a new page and is fetched
  // again.
  if (page?.of !== address) return <View style={[styles.waiting, style]}>{showsLoading && <ActivityIndicator />}</View>;
  const content = page.html === undefined ? { src: address.to } : { srcDoc: `${page.html}<script>${reportLinks}${script}</script>` };
  return (
    <iframe
      ref={frame}
      // The query may hold the session's token.
      title={uri?.split('?')[0]}
      {...content}
      sandbox="allow-scripts"
      onLoad={() => onLoading?.(false)}
      style={{ border: 0, width: '100%', flex: 1, ...(StyleSheet.flatten(style) as object) }}
    />
  );
}

const styles = StyleSheet.create({ waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
