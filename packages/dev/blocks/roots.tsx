import { lazy, Suspense } from 'react';

import type { EditorScreenProps } from './EditorScreen';

/** The developers' roots for pages of blocks. They load when somebody opens them. */

const BlocksScreen = lazy(() => import('./BlocksScreen'));
const EditorScreen = lazy(() => import('./EditorScreen'));

export const Blocks = () => (
  <Suspense>
    <BlocksScreen />
  </Suspense>
);

export const BlockPageEditor = (props: EditorScreenProps) => (
  <Suspense>
    <EditorScreen {...props} />
  </Suspense>
);
