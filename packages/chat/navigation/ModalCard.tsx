import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { KitColors } from '~/kit/tokens';
import { createAnimation } from '~/kit/touch/feedback';

/** A card in the middle of the dimmed page, for the modal screens of wide web pages. */
export function ModalCard({ children }: { children: ReactNode }) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // the page first renders below, or its rows would jump while the card grows
    const timer = setTimeout(() => createAnimation(progress, 1, 300).start(), 500);
    return () => clearTimeout(timer);
  }, [progress]);
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.97, 1] });
  return (
    <Animated.View style={[styles.backdrop, { opacity: progress }]}>
      <Animated.View role="dialog" style={[styles.card, { transform: [{ scale }] }]}>
        <View style={styles.content}>{children}</View>
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000066',
  },
  card: {
    width: '100%',
    maxWidth: 650,
    height: '100%',
    maxHeight: 600,
    padding: 10,
    borderRadius: 10,
    backgroundColor: KitColors.N0,
    boxShadow: '0px 10px 25px rgba(0, 0, 0, 0.12)',
  },
  content: { flex: 1 },
});
