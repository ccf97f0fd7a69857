import { type ComponentType, useEffect, useState } from 'react';

type Root = ComponentType<any>;

/**
 * A root whose scripts load when it is started for the first time. `begin` may start that before
 * there is a place for the root. React's `lazy` does the same for parts of a screen, but lets people
 * wait: what was missing once it shows a third of a second later at the earliest.
 */
export function loadWhenStarted(load: () => Promise<Root>) {
  let loading: Promise<Root> | undefined;
  let known: Root | undefined;

  function begin() {
    loading ??= load().then(
      root => (known = root),
      error => {
        loading = undefined; // the next start tries again
        throw error;
      },
    );
    return loading;
  }

  function StartedRoot(props: object) {
    const [Loaded, setLoaded] = useState(() => known);
    useEffect(() => {
      if (Loaded) return;
      const fail = (error: unknown) =>
        setLoaded(() => {
          throw error;
        });
      begin().then(root => setLoaded(() => root), fail);
    }, [Loaded]);
    return Loaded ? <Loaded {...props} /> : null;
  }

  return { StartedRoot, begin };
}
