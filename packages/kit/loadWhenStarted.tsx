import { type ComponentType, useEffect, useState } from 'react';

import { loadScripts } from './loadScripts';

type Root = ComponentType<any>;

/**
 * Creates a root whose scripts load when it starts for the first time. `begin` can load them earlier.
 * `Placeholder` is shown until then, and gets the same props. React's `lazy` would be slower: after a
 * fallback, React waits 300 ms before it shows the content.
 */
export function loadWhenStarted(load: () => Promise<Root>, Placeholder?: Root) {
  let loading: Promise<Root> | undefined;
  let loadedRoot: Root | undefined;

  function begin() {
    loading ??= loadScripts(load).then(
      root => (loadedRoot = root),
      error => {
        loading = undefined; // the next start tries again
        throw error;
      },
    );
    return loading;
  }

  function StartedRoot(props: object) {
    const [Loaded, setLoaded] = useState(() => loadedRoot);
    useEffect(() => {
      if (Loaded) return;
      const fail = (error: unknown) =>
        setLoaded(() => {
          throw error;
        });
      begin().then(root => setLoaded(() => root), fail);
    }, [Loaded]);
    const Shown = Loaded ?? Placeholder;
    return Shown ? <Shown {...props} /> : null;
  }

  return { StartedRoot, begin };
}
