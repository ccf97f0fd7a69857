import { createRoot } from 'react-dom/client';
import { AppRegistry, type RootTag } from 'react-native';

import { onlyRoot, onlyRootProps } from './address';
import { Notice } from './phone/Notice';
import { completeRegistry } from './roots';

/** Loads Keld as an ordinary web page does: without a phone and without a bridge. */
export async function startWebPage() {
  completeRegistry();
  await import('../../index');

  const view = document.getElementById('root')!;
  try {
    AppRegistry.runApplication(onlyRoot ?? 'Dev', {
      rootTag: view as unknown as RootTag,
      initialProps: JSON.parse(onlyRootProps),
    });
  } catch (error) {
    createRoot(view).render(<Notice text={String(error)} />);
  }
}
