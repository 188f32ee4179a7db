type Page = { isFocused(): boolean; addListener(event: 'focus', listener: () => void): () => void };

/** Leads on at once, or when the user comes back to the page: after a wait another one may lie over it. */
export function whenInFront(page: Page, leadOn: () => void) {
  if (page.isFocused()) return leadOn();
  const stop = page.addListener('focus', () => {
    stop();
    leadOn();
  });
}
