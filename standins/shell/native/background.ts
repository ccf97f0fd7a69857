import { AppRegistry, type RootTag } from 'react-native';

import { launchProps } from './app';

/** Starts a root that renders nothing in a hidden view: "Common" runs a command. */
export function runInBackground(props: Record<string, unknown>, root = 'Common') {
  const view = document.createElement('div');
  view.hidden = true;
  document.body.append(view);
  AppRegistry.runApplication(root, {
    rootTag: view as unknown as RootTag,
    initialProps: { ...launchProps(), ...props },
  });
}
