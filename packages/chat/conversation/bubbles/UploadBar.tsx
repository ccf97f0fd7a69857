/*
 * Slides a thin bar across its track again and again while a message is pending. The animation
 * lives in a component of its own, so it starts when that component mounts and ends when the
 * status changes and it unmounts.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { KitColors } from '~/kit/tokens';

export const isUploading = ({ sendingStatus }: GroupMessage) => sendingStatus === 'pending';

/** Shown below a file until it is sent. The SDK doesn't report the progress, so the bar only moves. */
export const UploadBar = ({ message }: { message: GroupMessage }) =>
  isUploading(message) ? <MovingBar /> : null;

function MovingBar() {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const options = { toValue: 1, duration: 1500, easing: Easing.inOut(Easing.ease) };
    const animation = Animated.loop(
      Animated.timing(progress, { ...options, useNativeDriver: false }), // it can't animate `left`
    );
    // The loop has no end of its own, so the cleanup below must stop it.
    animation.start();
    return () => animation.stop();
  }, [progress]);

  // At 0 the bar, 30% wide, lies just left of the track, at 0.5 its left edge is at 35%, which
  // centres it, and at 1 it is just past the right edge. The track hides what sticks out, so the
  // jump back to the start isn't seen.
  const left = progress.interpolate({ inputRange: [0, 1], outputRange: ['-30%', '100%'] });
  return (
    <View style={styles.track}>
      <Animated.View style={[styles.bar, { left }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    width: '100%',
    height: 4,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: KitColors.N100,
  },
  bar: { position: 'absolute', width: '30%', height: 4, backgroundColor: KitColors.brand },
});
