import { StyleSheet } from 'react-native';

import { AnimatedShow } from '~/kit/animation/AnimatedShow';
import { KitLoader } from '~/kit/KitComponents';
import { useSchemeColors } from '~/kit/useSchemeColors';

/** Covers a page until its parts have loaded. */
export function FullPageLoader({ show = true }: { show?: boolean }) {
  const colors = useSchemeColors();
  return (
    <AnimatedShow show={show} style={[styles.cover, { backgroundColor: colors.background }]}>
      <KitLoader />
    </AnimatedShow>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
