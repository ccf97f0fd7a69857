/*
 * Shows the floating button twice with the same icon, enabled and disabled, so that the two looks
 * can be compared.
 */
import { View } from 'react-native';

import { KitFloatingButton } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';

const propList: PropsList = [
  { name: 'icon', default: 'none', description: 'Name of the icon.' },
  { name: 'disabled', default: 'false', description: 'Ignores presses and looks dimmed.' },
  {
    name: 'onPress',
    default: '() => null',
    description: 'Called on a press, after a light haptic.',
  },
];

/**
 * No onPress is passed: a press on the enabled button runs the default, which by the table returns
 * null.
 */
export const KitFloatingButtonPreview = () => (
  <Preview propList={propList}>
    <View style={{ alignItems: 'center', gap: KitSpacing.l }}>
      <KitFloatingButton icon="add" />
      <KitFloatingButton icon="add" disabled />
    </View>
  </Preview>
);
