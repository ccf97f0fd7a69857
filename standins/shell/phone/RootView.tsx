import { useEffect, useRef } from 'react';
import { AppRegistry, type RootTag } from 'react-native';

import { endRoot } from '../native/roots';

interface RootViewProps {
  id: string;
  root: string;
  props: Record<string, unknown>;
}

/** The view in which one of Keld's roots runs, with a React of its own. */
export function RootView({ id, root, props }: RootViewProps) {
  const ref = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const view = ref.current!;
    AppRegistry.runApplication(root, { rootTag: view as unknown as RootTag, initialProps: props });
    // React ends no other root while it is still drawing this one
    return () => queueMicrotask(() => endRoot(view));
  }, [root, props]);

  return <div className="root-view" id={id} ref={ref} />;
}
