import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import type { Alert } from 'react-native';

import { AlertDialog } from './AlertDialog';

/** Renders the dialog in a React root of its own, because it can be called from anywhere. */
export const kitAlert: typeof Alert.alert = (title, message, buttons, options) => {
  const view = document.body.appendChild(document.createElement('div'));
  const root = createRoot(view);

  function end() {
    root.unmount();
    view.remove();
  }

  root.render(createElement(AlertDialog, { title, message, buttons, options, onHidden: end }));
};
