import { StyleSheet, View } from 'react-native';

import { KitIcon } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

/** The check mark on a picture or row that is chosen. */
export const ChosenMark = () => (
  <View style={styles.mark}>
    <KitIcon name="check" size={14} color={KitColors.N0} />
  </View>
);

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    top: 10,
    right: 10,
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: KitColors.brand,
  },
});
