import { StyleSheet } from 'react-native';

import { KitIcon, KitInput, KitTouchable } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { unsetNumber } from '../samples';

const propList: PropsList = [
  { name: 'value', default: "''", description: 'The text, when the screen keeps it.' },
  { name: 'defaultValue', default: "''", description: 'The first text, when the field keeps it.' },
  { name: 'onChange', default: 'value => void', description: 'Called on every change.' },
  { name: 'placeholder', default: 'New Input', description: 'Stands in the empty field.' },
  {
    name: 'autoCapitalize',
    default: 'sentences',
    description: 'What the keyboard writes large: "none", "sentences", "words" or "characters".',
  },
  { name: 'autoCorrect', default: 'true', description: 'Whether the keyboard mends words.' },
  { name: 'editable', default: 'true', description: 'False shows the text only.' },
  { name: 'inputRef', default: 'null', description: 'Reference to the text view, for its focus.' },
  { name: 'keyboardType', default: 'default', description: 'Keyboard that suits what is typed.' },
  { name: 'label', default: 'null', description: 'Stands above the field and names it.' },
  { name: 'margin', default: unsetNumber, description: 'Distance on all sides.' },
  { name: 'marginVertical', default: unsetNumber, description: 'Distance above and below.' },
  { name: 'marginHorizontal', default: unsetNumber, description: 'Distance at the sides.' },
];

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
