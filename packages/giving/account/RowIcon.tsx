import { StyleSheet, View } from 'react-native';

import type { KitIconProps } from '~/kit/icons/KitIcon';
import { KitIcon } from '~/kit/KitComponents';

/** The icon of a row, as wide as the boxes of the other rows. Screen readers skip it. */
export const RowIcon = (props: KitIconProps) => (
  <View aria-hidden style={styles.icon}>
    {props.name && <KitIcon size={20} {...props} />}
  </View>
);

const styles = StyleSheet.create({ icon: { width: 36, alignItems: 'center' } });
