// In a browser the Escape key stands for the phone's back key. Dialogs take it first: they listen for its release and keep it.
const handlers: (() => boolean | undefined)[] = [];
let fallback = () => {};

export function pressBackKey() {
  if (!handlers.findLast((handler) => handler() === true)) fallback();
}

window.addEventListener('keyup', ({ key }) => key === 'Escape' && pressBackKey());

export function onBack(handler: () => boolean | undefined): () => void {
  handlers.push(handler);
  return () => {
    const index = handlers.indexOf(handler);
    if (index >= 0) handlers.splice(index, 1);
  };
}

export function setBackFallback(goBack: () => void) {
  fallback = goBack;
}
