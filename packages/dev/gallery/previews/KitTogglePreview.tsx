import { useState } from 'react';

import { KitToggle } from '~/kit/KitComponents';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';

const propList: PropsList = [
  { name: 'isOn', default: 'false', description: 'Whether the switch shows on.' },
  {
    name: 'onToggle',
    default: 'value => {}',
    description: 'Called with the state that a press asks for. The screen keeps the state.',
  },
];

export function KitTogglePreview() {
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
