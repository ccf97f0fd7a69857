import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, FadeIn } from 'react-native-reanimated';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

// browsers need the curve by its points
const appear = FadeIn.duration(250).easing(Easing.bezier(0, 0, 0.58, 1));

interface PosterLayerProps {
  /** Lets people read texts on it, whatever the poster shows. */
  isDark?: boolean;
  children?: ReactNode;
}

/** What stands in the middle of a poster. */
export const PosterLayer = ({ isDark, children }: PosterLayerProps) => (
  <Animated.View entering={appear} style={[styles.layer, isDark && styles.dark]}>
    {children}
  </Animated.View>
);

/** Says on a dark layer why there is nothing to play. */
export const PosterNotice = ({ children }: { children: string }) => (
  <KitText white bold center fontSize={20} lineHeight={26}>
    {children}
  </KitText>
);

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: KitSpacing.l,
    overflow: 'hidden',
  },
  dark: { backgroundColor: KitColors.N10006 },
});
