/*
 * Shows how touchable surfaces respond to pressing and hovering, and plays the scale animations on
 * their own. The surfaces share one counter, which shows whether a press got through. The scale
 * buttons share one animated value instead, so each animation starts from wherever the last one
 * left the card.
 */
import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/text/KitText';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { animateActive, animateHover, animatePressIn, animatePressOut } from '~/kit/touch/feedback';
import { Hoverable } from '~/kit/touch/Hoverable';
import { KitTouchable, type KitTouchableProps } from '~/kit/touch/KitTouchable';

import { Specimen } from '../Specimen';

/**
 * These props are spread after the common ones and override them. The last entry therefore needs
 * its explicit undefined: it removes the handler, whereas an absent key would leave the common one
 * in place.
 */
const surfaces: Record<string, Partial<KitTouchableProps>> = {
  'Highlight, or a ripple on Android': {},
  'Own highlight colour': { underlayColor: KitColors.S100 },
  'Highlight on Android too': { ripple: false },
  'Cannot be pressed': { onPress: undefined },
};

/**
 * Each function takes the animated value, so an entry added here gets a button without further
 * changes.
 */
const scales = {
  Press: animatePressIn,
  Hover: animateHover,
  Active: animateActive,
  Rest: animatePressOut,
};

export default function TouchPage() {
  const [presses, setPresses] = useState(0);
  // The initializer runs only on mounting, so the value survives later renders. A new one in each
  // render would throw the current scale away whenever the counter changes.
  const [scale] = useState(() => new Animated.Value(1));
  const onPress = () => setPresses(presses + 1);
  return (
    <>
      <Specimen title="Surfaces">
        {Object.entries(surfaces).map(([title, surface]) => (
          <KitTouchable
            key={title}
            onPress={onPress}
            borderRadius={KitRadius.l}
            style={styles.card}
            {...surface}>
            <KitText>{title}</KitText>
          </KitTouchable>
        ))}
        <KitText>Pressed {presses} times</KitText>
      </Specimen>
      <Specimen title="Hover">
        <Hoverable>
          {isHovered => (
            <View style={[styles.card, isHovered && styles.hovered]}>
              <KitText>{isHovered ? 'Hovered' : 'Hover here'}</KitText>
            </View>
          )}
        </Hoverable>
      </Specimen>
      <Specimen title="Scales">
        <View style={styles.row}>
          {Object.entries(scales).map(([name, animate]) => (
            <KitTouchable key={name} onPress={() => animate(scale)} style={styles.card}>
              <KitText>{name}</KitText>
            </KitTouchable>
          ))}
        </View>
        <Animated.View style={[styles.card, { transform: [{ scale }] }]}>
          <KitText>Shrinks and grows</KitText>
        </Animated.View>
      </Specimen>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.s },
  card: {
    padding: KitSpacing.m,
    borderRadius: KitRadius.l,
    borderWidth: 1,
    borderColor: KitColors.N200,
  },
  hovered: { backgroundColor: KitColors.N50 },
});
