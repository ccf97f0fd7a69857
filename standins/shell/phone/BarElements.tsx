import { useState } from 'react';

import { launchProps } from '../native/app';
import { isRegistered } from '../native/roots';
import { getTopBarStyle } from '../native/screens';
import { rootTable } from '../rootTable';
import { RootView } from './RootView';

const elements = ['title_view', 'button_media_search', 'button_account_menu'];

export const hasBarElements = (root = '') =>
  Boolean(rootTable[root]?.hasBarElements) && isRegistered('NativeHeader');

/** What Keld shows inside the top bar. Each element is a root of its own, as on a phone. */
export function BarElements() {
  // the elements follow later changes of the style by themselves
  const [props] = useState(() => ({ ...launchProps(), topBarStyle: getTopBarStyle() }));
  return elements.map(element => <BarElement key={element} element={element} shared={props} />);
}

function BarElement({ element, shared }: { element: string; shared: object }) {
  const [props] = useState({ ...shared, element });
  return (
    <div className={`bar-element ${element}`}>
      <RootView id={element} root="NativeHeader" props={props} />
    </div>
  );
}
