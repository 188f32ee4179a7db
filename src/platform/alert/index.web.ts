/*
 * Builds the browser's alert from plain DOM elements: a shade over the whole window and in it a
 * dialog with title, message and buttons. The call returns at once; the answer comes through the
 * callbacks, and closing means removing the shade with its content.
 */
import type { ShowAlert } from './types';

export type { AlertButton, AlertOptions } from './types';

const style = (element: HTMLElement, css: string) => {
  element.style.cssText = `font-family:sans-serif;${css}`;
  return element;
};

export const alert: ShowAlert = (title, message, buttons = [{ text: 'OK' }], options = {}) => {
  const shade = style(document.createElement('div'), 'position:fixed;inset:0;z-index:9999;background:#0006;display:flex');
  const dialog = style(document.createElement('div'), 'margin:auto;width:280px;background:#fff;border-radius:8px;padding:20px');
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-label', title);
  const head = style(document.createElement('div'), 'font-size:18px;font-weight:600');
  head.textContent = title;
  const text = style(document.createElement('div'), 'font-size:14px;margin:12px 0 16px;white-space:pre-wrap');
  text.textContent = message ?? '';
  const row = style(document.createElement('div'), 'display:flex;justify-content:flex-end;gap:8px');
  for (const { text: label, onPress, style: kind } of buttons) {
    const color = kind === 'destructive' ? '#c00' : '#333';
    const button = style(document.createElement('button'), `border:0;background:none;font-size:14px;padding:10px;color:${color}`);
    button.textContent = label;
    // The dialog goes first, so it is already closed if onPress throws or opens another alert.
    button.onclick = () => {
      shade.remove();
      onPress?.();
    };
    row.append(button);
  }
  // Clicks inside the dialog bubble up to here, so only one on the shade itself counts, and then
  // onDismiss runs instead of a button's onPress.
  shade.onclick = ({ target }) => {
    if (target !== shade || !options.cancelable) return;
    shade.remove();
    options.onDismiss?.();
  };
  dialog.append(head, text, row);
  shade.append(dialog);
  document.body.append(shade);
};
