/*
 * Shows a toggle that works, with its state kept on this page.
 */
import { useState } from 'react';

import { KitToggle } from '~/kit/KitComponents';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';

const propList: PropsList = [
  { name: 'isOn', default: 'false', description: 'Whether the toggle is on.' },
  {
    name: 'onToggle',
    default: 'value => {}',
    description: 'Called with the new state. The screen has to store it.',
  },
];

export function KitTogglePreview() {
  // The toggle reports the new state and setOn stores it, which brings it back as `isOn`. Without
  // this step the prop would stay false after a press.
  const [isOn, setOn] = useState(false);
  return (
    <Preview propList={propList}>
      <KitToggle
        isOn={isOn}
        onToggle={setOn}
        style={{ alignSelf: 'center' }}
        aria-label="Example"
      />
    </Preview>
  );
}
