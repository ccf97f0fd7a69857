import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { FadeIn } from '~/kit/animation/FadeIn';
import { KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface PosterLayerProps {
  /** Darkens the poster, so that texts on it are easy to read. */
  isDark?: boolean;
  children?: ReactNode;
}

/** Shows its children in the middle of the poster. */
export const PosterLayer = ({ isDark, children }: PosterLayerProps) => (
  <FadeIn duration={250} style={[styles.layer, isDark && styles.dark]}>
    {children}
  </FadeIn>
);

/** A message for a dark layer. */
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
