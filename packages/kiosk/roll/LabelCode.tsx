import { StyleSheet } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

/** The security code on a child's label, large enough to compare it with that of the parents. */
export const LabelCode = ({ code }: { code?: string }) =>
  code ? (
    <KitText bold black fontSize={18} lineHeight={24} style={styles.code}>
      {code.toUpperCase()}
    </KitText>
  ) : null;

const styles = StyleSheet.create({
  code: {
    paddingVertical: KitSpacing.xs,
    paddingHorizontal: KitSpacing.m,
    borderRadius: KitRadius.m,
    overflow: 'hidden',
    letterSpacing: 1,
    backgroundColor: KitColors.N75,
  },
});
