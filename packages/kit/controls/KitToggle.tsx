/*
 * Draws a switch whose look follows `isOn`. A press plays a haptic and reports the opposite state,
 * and nothing moves until the parent passes that state back. The new prop then changes the colours
 * at once, and an effect slides the knob to its other end.
 */
import { useEffect, useState } from 'react';
import {
  Animated,
  Easing,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { KitColors, KitShadow } from '../tokens';
import { withAccessibility } from '../touch/access';
import { createAnimation } from '../touch/feedback';
import { playHaptic } from '../touch/haptics';

/** How far the knob moves, in points. */
const knobTravel = 16;

interface KitToggleProps {
  isOn?: boolean;
  /** Called with the new state. The switch moves only when `isOn` changes. */
  onToggle?(isOn: boolean): void;
  style?: StyleProp<ViewStyle>;
  'aria-label'?: string;
}

/** A controlled on/off switch. */
export function KitToggle({ isOn = false, onToggle, style, ...props }: KitToggleProps) {
  // The initialiser creates one animated value for the life of the switch. One that is on at first
  // starts with its knob at the far end instead of sliding there.
  const [offset] = useState(() => new Animated.Value(isOn ? knobTravel : 0));
  useEffect(() => {
    createAnimation(offset, isOn ? knobTravel : 0, 100, Easing.elastic(0.7)).start();
  }, [offset, isOn]);

  function toggle() {
    playHaptic('medium');
    onToggle?.(!isOn);
  }
  return (
    <Pressable
      {...withAccessibility({ role: 'switch', 'aria-checked': isOn, onPress: toggle, ...props })}
      testID="toggleWrapper"
      style={[styles.area, style]}>
      <View
        testID="toggleTrack"
        style={[styles.track, { backgroundColor: isOn ? KitColors.brand : KitColors.N200 }]}
      />
      <Animated.View
        testID="toggleKnob"
        style={[
          styles.knob,
          KitShadow.s,
          { backgroundColor: isOn ? KitColors.brand : KitColors.N150 },
          { transform: [{ translateX: offset }] },
        ]}
      />
    </Pressable>
  );
}

/**
 * The sizes belong together with `knobTravel`. The track of 28 is centred in 56 and spans 14 to
 * 42; the knob covers 12 to 28, or 28 to 44 after moving by 16, so it sticks out by 2 at either
 * end.
 */
const styles = StyleSheet.create({
  area: { width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center' },
  track: { width: 28, height: 4, borderRadius: 14 },
  knob: { position: 'absolute', left: 12, width: 16, height: 16, borderRadius: 32 },
});
