/*
 * Shows a row of emoji buttons that fade in while they rise by 10. Each emoji has its own animated
 * value, which drives both its opacity and its offset, and a tap hands the emoji itself to the
 * caller.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';
import { useNativeDriver } from '~/kit/touch/feedback';

/**
 * Also the React keys of the buttons, so an emoji may occur only once.
 */
const emojis = ['👍', '❤️', '😄', '🙏', '🎉', '😂'];

/** Quick reactions to a message. They rise into place one after the other. */
export function EmojiBar({ toggleReaction }: { toggleReaction(emoji: string): void }) {
  // Created once, so that a new render does not start the animation again. The values belong to
  // the emojis by index.
  const [values] = useState(() => emojis.map(() => new Animated.Value(0)));
  useEffect(() => {
    const rise = (value: Animated.Value) =>
      Animated.spring(value, { toValue: 1, delay: 150, friction: 5, useNativeDriver });
    // The delay of 150 ms adds to the stagger: the first emoji starts after 150 ms, the sixth
    // after 5 × 70 + 150 = 500 ms.
    const animation = Animated.stagger(70, values.map(rise));
    animation.start();
    return () => animation.stop();
  }, [values]);

  return (
    <ArrowKeyGroup style={styles.bar}>
      {emojis.map((emoji, index) => (
        <Animated.View
          key={emoji}
          style={{
            opacity: values[index],
            transform: [
              {
                translateY: values[index].interpolate({ inputRange: [0, 1], outputRange: [10, 0] }),
              },
            ],
          }}>
          <KitTouchable
            role="button"
            aria-label={emoji}
            borderRadius={size / 2}
            onPress={() => toggleReaction(emoji)}>
            <View style={styles.button}>
              <KitText fontSize={24} lineHeight={32}>
                {emoji}
              </KitText>
            </View>
          </KitTouchable>
        </Animated.View>
      ))}
    </ArrowKeyGroup>
  );
}

/**
 * `EmojiBar` can use this although it stands above, because it reads the value when it renders,
 * after the module has loaded.
 */
const size = 44;

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between', paddingBottom: 12 },
  button: {
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: KitColors.N100,
  },
});
