import { AppRegistry, type RootTag } from 'react-native';

import { launchProps } from './app';

/** Starts the root "Common" in a hidden view: it runs a command and renders nothing. */
export function runInBackground(props: Record<string, unknown>) {
  const view = document.createElement('div');
  view.hidden = true;
  document.body.append(view);
  AppRegistry.runApplication('Common', {
    rootTag: view as unknown as RootTag,
    initialProps: { ...launchProps(), ...props },
  });
}
