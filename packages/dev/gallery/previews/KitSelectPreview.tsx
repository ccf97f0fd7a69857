/*
 * Shows a select with a label, three options and a fixed choice.
 */
import { KitSelect } from '~/kit/KitComponents';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';

const propList: PropsList = [
  { name: 'value', default: "''", description: 'Value of the chosen item.' },
  {
    name: 'items',
    default: "[{ value: '', label: '' }]",
    description: 'The options, each with a value and a label.',
  },
  { name: 'onValueChange', default: 'value => void', description: 'Called with the chosen item.' },
  { name: 'placeholder', default: 'Select', description: 'Shown while nothing is chosen.' },
  { name: 'label', default: 'null', description: 'Label above the field.' },
];

/**
 * The value is the label in lower case, so 'Students' gets 'students'. Labels that differ just in
 * case would share a value.
 */
const items = ['Adults', 'Students', 'Children'].map(label => ({
  label,
  value: label.toLowerCase(),
}));

/**
 * The value stays at items[1], 'students', because the page keeps no state: a new choice is just
 * logged. The handler receives the whole item and takes the value out of it.
 */
export const KitSelectPreview = () => (
  <Preview propList={propList}>
    <KitSelect
      label="Ministry"
      placeholder="Select"
      items={items}
      value={items[1].value}
      onValueChange={({ value }) => console.log(value)}
    />
  </Preview>
);
