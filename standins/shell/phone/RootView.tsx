import { useEffect, useRef } from 'react';
import { AppRegistry, type RootTag } from 'react-native';

import { endRoot } from '../native/roots';

interface RootViewProps {
  id: string;
  root: string;
  props: Record<string, unknown>;
}

/** Runs one of Keld's roots in its own React tree, as on a phone. */
export function RootView({ id, root, props }: RootViewProps) {
  const ref = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const view = ref.current!;
    AppRegistry.runApplication(root, { rootTag: view as unknown as RootTag, initialProps: props });
    // React can't unmount another tree while it renders this one
    return () => queueMicrotask(() => endRoot(view));
  }, [root, props]);

  return <div className="root-view" id={id} ref={ref} />;
}
