import { StyleSheet, View } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import type { IconName } from '../icons/KitIconTable';
import { KitRadius } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';

/** An icon in a box, for rows without a picture. */
export function IconBox({ name }: { name: IconName }) {
  const colors = useSchemeColors();
  return (
    <View aria-hidden style={[styles.box, { backgroundColor: colors.fill }]}>
      <KitIcon name={name} size={20} color={colors.text} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.m,
  },
});
