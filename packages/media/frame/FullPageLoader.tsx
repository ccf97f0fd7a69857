import { StyleSheet } from 'react-native';

import { AnimatedShow } from '~/kit/animation/AnimatedShow';
import { StartLoader } from '~/kit/loader/StartStates';
import { useSchemeColors } from '~/kit/useSchemeColors';

/** Covers a page until its parts have loaded. The loader of a root that has just started goes on. */
export function FullPageLoader({ show = true }: { show?: boolean }) {
  const colors = useSchemeColors();
  return (
    <AnimatedShow show={show} style={[styles.cover, { backgroundColor: colors.background }]}>
      {show && <StartLoader />}
    </AnimatedShow>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, zIndex: 1000 },
});
