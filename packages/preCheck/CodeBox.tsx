import { StyleSheet } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

/** A security code, large and black on white, so that volunteers can read it from afar. */
export const CodeBox = ({ code }: { code: string }) => (
  <KitText
    extraBold
    center
    color={KitColors.N1000}
    fontSize={36}
    lineHeight={44}
    style={styles.box}>
    {code.toUpperCase()}
  </KitText>
);

const styles = StyleSheet.create({
  box: {
    marginTop: KitSpacing.m,
    paddingVertical: KitSpacing.l,
    paddingHorizontal: KitSpacing.xxl,
    borderRadius: KitRadius.l,
    overflow: 'hidden',
    letterSpacing: 2,
    backgroundColor: KitColors.N0,
  },
});
