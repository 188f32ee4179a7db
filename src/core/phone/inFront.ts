import { AppState } from 'react-native';

/**
 * Calls `act` once the app has been in front for `ms`. While it is not, no timer runs, and at its return all that are due run at once: so
 * this one begins anew there, with what the user was to see, or what was waited for. Returns how to end it.
 */
export function afterTimeInFront(act: () => void, ms: number): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const turn = () => {
    clearTimeout(timer);
    timer = AppState.currentState === 'background' ? undefined : setTimeout(act, ms);
  };
  turn();
  const listener = AppState.addEventListener('change', turn);
  return () => {
    clearTimeout(timer);
    listener.remove();
  };
}
