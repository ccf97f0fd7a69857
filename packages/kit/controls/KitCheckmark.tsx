/*
 * Shows a check box whose state belongs to the parent: a press only reports the opposite of
 * `checked`, and the box changes once the parent passes the new value. An effect then springs
 * `fill` towards 0 or 1, and this one value drives both the opacity and the scale of the filled
 * square.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import { KitColors, KitRadius } from '../tokens';
import { useNativeDriver } from '../touch/feedback';
import { playHaptic } from '../touch/haptics';
import { KitTouchable } from '../touch/KitTouchable';
import { useSchemeColors } from '../useSchemeColors';

interface KitCheckmarkProps {
  checked: boolean;
  /** Called with the new state. Without it the box is read-only. */
  onToggle?(checked: boolean): void;
  'aria-label'?: string;
}

/** A controlled check box. */
export function KitCheckmark({ checked, onToggle, ...props }: KitCheckmarkProps) {
  const colors = useSchemeColors();
  // Starts at 0 even when `checked` is true, so a box that is checked from the start animates in
  // on mount.
  const [fill] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const toValue = checked ? 1 : 0;
    Animated.spring(fill, { toValue, bounciness: 6, speed: 45, useNativeDriver }).start();
  }, [checked, fill]);

  // The haptic comes first, so it does not wait for the work that the parent does in `onToggle`.
  function toggle() {
    playHaptic('medium');
    onToggle?.(!checked);
  }

  // Without `onToggle` the touchable gets no `onPress` at all, so a read-only box plays no haptic
  // either.
  return (
    <View style={styles.center}>
      <KitTouchable
        {...props}
        role="checkbox"
        aria-checked={checked}
        onPress={onToggle && toggle}
        underlayColor={colors.pressed}
        borderRadius={50}
        style={styles.area}>
        <View style={[styles.box, checked && { borderColor: colors.textStrong }]}>
          <Animated.View
            style={[
              styles.fill,
              { backgroundColor: colors.textStrong, opacity: fill, transform: [{ scale: fill }] },
            ]}>
            <KitIcon name="check" size={12} color={colors.background} />
          </Animated.View>
        </View>
      </KitTouchable>
    </View>
  );
}

const center = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  center,
  area: { ...center, width: 40, height: 40, borderRadius: 50 },
  box: {
    ...center,
    width: 20,
    height: 20,
    borderWidth: 1,
    borderColor: KitColors.N200,
    borderRadius: KitRadius.s,
    overflow: 'hidden',
  },
  fill: { ...center, width: 20, height: 20, padding: 2 },
});
