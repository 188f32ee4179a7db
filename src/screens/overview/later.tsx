import { type ComponentType, useEffect, useState } from 'react';

/**
 * A part of the page whose code is fetched when it is first rendered, so that the start does not pay for it. A failed fetch is thrown to
 * the nearest error boundary. Not `React.lazy`: after a fallback, React holds the content back for 300 ms.
 */
export function later<Props extends object>(load: () => Promise<ComponentType<Props>>, Meanwhile: ComponentType = () => null) {
  let Loaded: ComponentType<Props> | undefined;
  return function Later(props: Props) {
    const [{ Part, error }, settle] = useState<{ Part?: ComponentType<Props>; error?: unknown }>({ Part: Loaded });
    useEffect(() => {
      if (Part) return;
      load().then(
        (part) => {
          Loaded = part;
          settle({ Part: part });
        },
        (cause) => settle({ error: cause }),
      );
    }, [Part]);
    if (error) throw error;
    return Part ? <Part {...props} /> : <Meanwhile />;
  };
}
