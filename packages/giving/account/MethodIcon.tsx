import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon } from '~/kit/KitComponents';

/** The icon of a payment method in a row, as wide as the boxes of the other rows. */
export const MethodIcon = ({ name }: { name?: IconName }) => (
  <View aria-hidden style={styles.icon}>
    {name && <KitIcon name={name} size={24} />}
  </View>
);

const styles = StyleSheet.create({ icon: { width: 36, alignItems: 'center' } });
