import { Parser } from 'htmlparser2';
import { listOf, type MaybeList } from '../../../base/lists';
import type { NoticeContent } from '../../../core/cloud/messageApi';

const BLOCKS = /^(p|div|br|li|tr|td|th|h[1-6]|blockquote|section|pre)$/;
const NO_TEXT = /^(script|style)$/;

/** One line of plain text. */
export function parseHtmlToText(html: unknown): string {
  if (typeof html !== 'string') return '';
  let text = '';
  let isHidden = false;
  const edge = (name: string, opens: boolean) => {
    if (NO_TEXT.test(name)) isHidden = opens;
    if (BLOCKS.test(name)) text += ' ';
  };
  new Parser({
    onopentagname: (name) => edge(name, true),
    onclosetag: (name) => edge(name, false),
    ontext(piece) {
      if (!isHidden) text += piece;
    },
  }).end(html);
  return text.replace(/\s+/g, ' ').trim();
}

export const contentIn = (language: string, entries: MaybeList<NoticeContent>) => listOf(entries).find(({ lan }) => lan === language) ?? {};

const escaped = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/**
 * An announcement is somebody else's HTML. The policy lets only the script with the secret run; that one catches taps on links, and
 * signs its messages with the same secret, which an embedded page does not know.
 */
export const noticeDocument = ({ title, content }: NoticeContent, textColor: string, secret: string) => `<!doctype html>
<html><head><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="script-src 'nonce-${secret}'; object-src 'none'; base-uri 'none'; form-action 'none'">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<style>
body { margin: 0; padding: 0 16px 16px; color: ${textColor}; font: 14px/1.5 sans-serif; overflow-wrap: anywhere }
.noticeTitle { font-size: 18px } a { color: #848AF1 } img { width: 100%; height: auto } iframe { max-width: 100% }
blockquote { margin: 0; padding-left: 12px; border-left: 4px solid #e5e5e5 }
</style>
<script nonce="${secret}">
document.addEventListener('click', function (event) {
  var link = event.target.closest('a');
  if (!link) return;
  event.preventDefault();
  var text = JSON.stringify({ type: 'openLink', url: link.getAttribute('href'), secret: '${secret}' });
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else window.parent.postMessage(text, '*');
}, true);
</script></head>
<body><h1 class="noticeTitle">${escaped(String(title ?? ''))}</h1>${content || '--'}</body></html>`;

/** The web address that a message of the document asks for, if it may be opened. */
export function linkOf(message: unknown, secret: string): string | undefined {
  const { type, url, secret: given } = (message ?? {}) as Record<string, unknown>;
  return type === 'openLink' && given === secret && typeof url === 'string' && /^https?:\/\//i.test(url) ? url : undefined;
}
