/*
 * Shows the text field in seven variants: plain, with an icon, with initial text, with its own
 * placeholder, with a label, with several lines and read-only. None of them gets `value` or
 * `onChange`, so the page holds no state for what is typed.
 */
import { StyleSheet } from 'react-native';

import { KitIcon, KitInput, KitTouchable } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { unsetNumber } from '../samples';

const propList: PropsList = [
  { name: 'value', default: "''", description: 'The text of a controlled field.' },
  { name: 'defaultValue', default: "''", description: 'Initial text of an uncontrolled field.' },
  { name: 'onChange', default: 'value => void', description: 'Called on every change.' },
  { name: 'placeholder', default: 'New Input', description: 'Shown while the field is empty.' },
  {
    name: 'autoCapitalize',
    default: 'sentences',
    description: 'What starts with a capital letter: "none", "sentences", "words" or "characters".',
  },
  { name: 'autoCorrect', default: 'true', description: 'Whether the keyboard corrects words.' },
  { name: 'editable', default: 'true', description: 'False makes the field read-only.' },
  { name: 'inputRef', default: 'null', description: 'Ref of the text input, to focus it.' },
  { name: 'keyboardType', default: 'default', description: 'Keyboard type, such as "numeric".' },
  { name: 'label', default: 'null', description: 'Label above the field.' },
  { name: 'margin', default: unsetNumber, description: 'Margin on all sides.' },
  { name: 'marginVertical', default: unsetNumber, description: 'Margin above and below.' },
  { name: 'marginHorizontal', default: unsetNumber, description: 'Margin on the left and right.' },
];

/**
 * One element, created when the module loads. A radius of 10 is half of the 20 points of width and
 * height, which makes a circle, and the icon of 12 leaves (20 - 12) / 2 = 4 points on each side.
 * Its handler is empty: a press does not clear the field.
 */
const removeButton = (
  <KitTouchable
    onPress={() => {}}
    style={StyleSheet.flatten({
      width: 20,
      height: 20,
      borderRadius: 10,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: KitColors.N300,
    })}>
    <KitIcon name="remove" size={12} color={KitColors.N0} />
  </KitTouchable>
);

/**
 * The two fields without a label or a placeholder of their own carry an aria-label, which gives
 * screen readers a name for them. The first shows the default placeholder from the table, "New
 * Input"; in the third the initial text takes its place.
 */
export const KitInputPreview = () => (
  <Preview propList={propList}>
    <KitInput aria-label="Plain" />
    <KitInput leftIcon={removeButton} placeholder="With icon" />
    <KitInput aria-label="With a text" defaultValue="Default value" />
    <KitInput placeholder="Custom placeholder" />
    <KitInput label="My Label" placeholder="Input with label" />
    <KitInput multiline label="Multiline" />
    <KitInput label="My Label (Disabled)" editable={false} />
  </Preview>
);
