import { type ComponentType, memo, useEffect, useState } from 'react';
import { PageError } from './PageError';
import type { LoadScreen } from './screens';

const loaded = new Map<LoadScreen, ComponentType<object>>();

/** Loads the code of a screen, which can then be rendered at once. */
export async function preload(load: LoadScreen) {
  const { default: Screen } = await load();
  if (!loaded.has(load)) loaded.set(load, memo(Screen));
}

/**
 * A screen whose code is loaded when it is first opened; in the browser that is a file of its own.
 * Not React.lazy: after a Suspense fallback React holds the content back for 300 ms.
 */
export function OnDemand({ load, props }: { load: LoadScreen; props: object }) {
  const [failed, setFailed] = useState(false);
  const [, show] = useState(0);

  useEffect(() => {
    if (failed || loaded.has(load)) return;
    let gone = false;
    preload(load).then(
      () => {
        if (!gone) show((count) => count + 1);
      },
      (error) => {
        console.error(error);
        if (!gone) setFailed(true);
      },
    );
    return () => {
      gone = true;
    };
  }, [load, failed]);

  const Screen = loaded.get(load);
  if (Screen) return <Screen {...props} />;
  return failed ? <PageError message="base.nework_error" onRetry={() => setFailed(false)} /> : null;
}
