import { KitSelect } from '~/kit/KitComponents';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';

const propList: PropsList = [
  { name: 'value', default: "''", description: 'Value of the chosen item.' },
  {
    name: 'items',
    default: "[{ value: '', label: '' }]",
    description: 'What can be chosen: a value and the label that people read.',
  },
  { name: 'onValueChange', default: 'value => void', description: 'Called with what was chosen.' },
  { name: 'placeholder', default: 'Select', description: 'Stands in the field without a choice.' },
  { name: 'label', default: 'null', description: 'Stands above the field and names it.' },
];

const items = ['Adults', 'Students', 'Children'].map(label => ({
  label,
  value: label.toLowerCase(),
}));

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
