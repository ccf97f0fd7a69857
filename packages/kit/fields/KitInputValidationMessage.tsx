/*
 * Wraps a field and places an error bubble under it without moving what follows. The bubble is
 * first laid out transparent; its measured height goes into state, and the next render uses it to
 * place the bubble.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitText } from '../text/KitText';
import { KitRadius, KitShadow, KitSpacing } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';

interface KitInputValidationMessageProps {
  /** The field that the message belongs to. */
  children?: ReactNode;
  message?: string;
  /**
   * Leaving it out counts as not valid, so a message alone is enough. `false` hides the message.
   */
  isNotValid?: boolean;
  /** Style of the bubble, for example to move it. */
  messageStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Shows an error in a red bubble below a field. The bubble covers what follows the field. */
export function KitInputValidationMessage({
  children,
  message,
  isNotValid,
  messageStyle,
  testID,
}: KitInputValidationMessageProps) {
  const colors = useSchemeColors();
  // With a height of 40, `bottom` becomes -40 - `KitSpacing.xs`, which leaves a gap of
  // `KitSpacing.xs` below the field. The height outlives the bubble, so a later message starts
  // with it until its own layout is known.
  const [height, setHeight] = useState<number>();
  const isShown = Boolean(message) && isNotValid !== false;
  return (
    <View style={isShown && styles.overNeighbours}>
      {children}
      {isShown ? (
        <View
          role="alert"
          aria-live="assertive"
          testID={testID}
          onLayout={event => setHeight(event.nativeEvent.layout.height)}
          style={[
            styles.bubble,
            { backgroundColor: colors.danger },
            height === undefined ? styles.unmeasured : { bottom: -height - KitSpacing.xs },
            messageStyle,
          ]}>
          <KitText white fontSize={16}>
            {message}
          </KitText>
        </View>
      ) : null}
    </View>
  );
}

/**
 * The bubble's `zIndex` ranks it within the wrapper, so the wrapper needs one as well to cover its
 * neighbours.
 */
const styles = StyleSheet.create({
  overNeighbours: { zIndex: 1 },
  bubble: {
    ...KitShadow.xxl,
    position: 'absolute',
    zIndex: 1,
    maxWidth: 360,
    paddingHorizontal: KitSpacing.l,
    paddingVertical: KitSpacing.m,
    borderRadius: KitRadius.m,
  },
  unmeasured: { opacity: 0 },
});
