import { StyleSheet, View } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import type { IconName } from '../icons/KitIconTable';
import { KitColors, KitRadius } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';

interface IconBoxProps {
  name: IconName;
  size?: number;
  /** A white icon in a black box, for rows that add something. */
  isDark?: boolean;
}

/** An icon in a box, for rows without a picture. */
export function IconBox({ name, size = 20, isDark = false }: IconBoxProps) {
  const colors = useSchemeColors();
  const backgroundColor = isDark ? KitColors.N900 : colors.fill;
  return (
    <View aria-hidden style={[styles.box, { backgroundColor }]}>
      <KitIcon name={name} size={size} color={isDark ? KitColors.N0 : colors.text} />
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
