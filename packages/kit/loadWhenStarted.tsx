import { type ComponentType, useEffect, useState } from 'react';

import { loadScripts } from './loadScripts';

/**
 * Creates a root whose scripts load when it starts for the first time. `begin` can load them earlier.
 * `Placeholder` is shown until then, and gets the same props. React's `lazy` would be slower: after a
 * fallback, React waits 300 ms before it shows the content.
 */
export function loadWhenStarted<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Placeholder?: ComponentType<any>,
) {
  type Root = ComponentType<Props>;
  let loading: Promise<Root> | undefined;
  let loadedRoot: Root | undefined;
  /** The started roots that have no content yet. Each function renders the content of one. */
  const waiting: (() => void)[] = [];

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

  /**
   * The shell sends commands by starting roots, so their contents mount in the order of the starts. React
   * doesn't keep this order between roots, so each one waits until the one before has mounted.
   */
  function StartedRoot(props: Props) {
    const [Loaded, setLoaded] = useState(() => (waiting.length ? undefined : loadedRoot));
    useEffect(() => {
      if (Loaded) return;
      const fail = (error: unknown) =>
        setLoaded(() => {
          throw error;
        });
      const show = () => void begin().then(root => setLoaded(() => root), fail);
      if (waiting.push(show) === 1) show();
      return () => {
        const wasNext = waiting[0] === show;
        waiting.splice(waiting.indexOf(show), 1);
        if (wasNext) waiting[0]?.();
      };
    }, [Loaded]);
    const Shown = Loaded ?? Placeholder;
    return Shown ? <Shown {...props} /> : null;
  }

  return { StartedRoot, begin };
}
