/*
 * Shows the button in its primary and its secondary look, each of them plain, loading and
 * disabled.
 */
import { KitButton } from '~/kit/KitComponents';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { unsetNumber } from '../samples';

const propList: PropsList = [
  { name: 'onPress', default: '() => null', description: 'Called on a press.' },
  { name: 'title', default: 'New Button', description: 'The label, on one line.' },
  { name: 'disabled', default: 'false', description: 'Ignores presses and looks dimmed.' },
  { name: 'secondary', default: 'false', description: 'For the less important of two buttons.' },
  { name: 'margin', default: unsetNumber, description: 'Margin on all sides.' },
  { name: 'marginVertical', default: unsetNumber, description: 'Margin above and below.' },
  { name: 'marginHorizontal', default: unsetNumber, description: 'Margin on the left and right.' },
];

/**
 * The first button gets no props at all, so its label is the default title from the table, "New
 * Button". No example passes onPress either: a press runs the default, which returns null and
 * changes nothing on the page. The looks can therefore be tried without side effects.
 */
export const KitButtonPreview = () => (
  <Preview propList={propList}>
    <KitButton />
    <KitButton title="Loading Button" isLoading />
    <KitButton title="Disabled Button" disabled />
    <KitButton title="Secondary Button" secondary />
    <KitButton title="Loading Secondary Button" secondary isLoading />
    <KitButton title="Secondary Disabled" secondary disabled />
  </Preview>
);
