import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { FadeIn } from '~/kit/animation/FadeIn';
import { KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface PosterLayerProps {
  /** Lets people read texts on it, whatever the poster shows. */
  isDark?: boolean;
  children?: ReactNode;
}

/** What stands in the middle of a poster. */
export const PosterLayer = ({ isDark, children }: PosterLayerProps) => (
  <FadeIn duration={250} style={[styles.layer, isDark && styles.dark]}>
    {children}
  </FadeIn>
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
