import { createRoot } from 'react-dom/client';
import { AppRegistry, type RootTag } from 'react-native';

import { onlyRoot } from './address';
import { addressedContent } from './native/content';
import { completeRegistry } from './native/roots';
import { Notice } from './phone/Notice';

/** Loads Keld as an ordinary web page does: without a phone and without a bridge. */
export async function startWebPage() {
  completeRegistry();
  await import('../../index');
  await import('../specimens');

  const view = document.getElementById('root')!;
  const content = addressedContent(onlyRoot ?? 'Dev');
  if ('note' in content) return createRoot(view).render(<Notice {...content} />);
  AppRegistry.runApplication(content.root, {
    rootTag: view as unknown as RootTag,
    initialProps: content.props,
  });
}
