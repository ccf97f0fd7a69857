/*
 * Draws a bubble with an arrow for a point on the screen. After the delay, the bubble appears
 * either in its parent or inside a sheet with an invisible backdrop; the sheet is there in both
 * cases, to turn a press elsewhere into `dismiss`. The bubble has to be laid out once before it
 * can be placed: its measured size goes into state, and the next render passes it to
 * `placeCallout`, which returns positions for the bubble and the arrow.
 */
import { useEffect, useState } from 'react';
import {
  Animated,
  type DimensionValue,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';

import { useIsDue } from '../hooks/useIsDue';
import { hostPlatform } from '../host';
import { KitIcon } from '../icons/KitIcon';
import type { IconName } from '../icons/KitIconTable';
import { KitText } from '../text/KitText';
import { useThemeContext } from '../ThemeContext';
import { KitColors, KitRadius, KitSpacing } from '../tokens';
import { createAnimation } from '../touch/feedback';
import {
  arrowSize,
  EHorizontalAlignAchor,
  EVerticalAlignAchor,
  placeCallout,
} from './placeCallout';
import { Sheet } from './Sheet';

type Position = Pick<ViewStyle, 'top' | 'right' | 'bottom' | 'left'>;

interface AnchoredCalloutProps {
  title?: string;
  body?: string;
  icon?: IconName;
  verticalAlignAnchor?: EVerticalAlignAchor;
  horizontalAlignAnchor?: EHorizontalAlignAchor;
  /** The point, in the coordinates of the view that renders the callout. */
  anchorX?: number;
  anchorY?: number;
  /**
   * Controls the sheet, and with it a bubble that is shown inside the sheet.
   */
  showCallout?: boolean;
  /** Called when the user presses anywhere. */
  dismiss?(): void;
  backgroundColor?: string;
  textColor?: string;
  /**
   * The background of the bubble while it is pressed. The arrow keeps its normal colour.
   */
  underlayColor?: string;
  /**
   * Also the space between the icon and the texts, and an input for placing the bubble.
   */
  calloutPadding?: number;
  /**
   * Has no effect in browsers.
   */
  customStyles?: StyleProp<ViewStyle>;
  /** Fades in. */
  animate?: boolean;
  /** The callout appears after this time, in milliseconds. */
  delay?: number;
  /** Shows the bubble above the whole screen instead of inside its parent. */
  fullScreenModal?: boolean;
  /** Takes the colours from the theme. */
  themed?: boolean;
  /** These positions replace the ones that are computed from the point. */
  calloutAbsolutePosition?: Position;
  /**
   * For the arrow. It counts from the row inside the padding, not from the outer edge of the
   * bubble.
   */
  anchorAbsolutePosition?: Position;
  /** Width of the bubble in browsers. */
  calloutWidth?: DimensionValue;
}

/** A speech bubble that points to something on the screen. The next press anywhere closes it. */
export function AnchoredCallout(props: AnchoredCalloutProps) {
  const { delay, showCallout = true, dismiss, fullScreenModal = false } = props;
  // Nothing is mounted before the delay is over, so measuring and fading start after it, too.
  if (!useIsDue(delay)) return null;
  return (
    <>
      {!fullScreenModal && <CalloutBubble {...props} />}
      <Sheet
        coverScreen
        aria-label={[props.title, props.body].filter(Boolean).join('. ')}
        isVisible={showCallout}
        onClose={dismiss}
        backdropOpacity={0}
        animationInTiming={0}
        animationOutTiming={0}>
        {fullScreenModal && <CalloutBubble {...props} />}
      </Sheet>
    </>
  );
}

/** The bubble alone: everything around it can still be pressed. */
export function CalloutBubble({
  title,
  body,
  icon,
  verticalAlignAnchor: vertical = EVerticalAlignAchor.BOT,
  horizontalAlignAnchor: horizontal = EHorizontalAlignAchor.RIGHT,
  anchorX = 0,
  anchorY = 0,
  calloutPadding: padding = KitSpacing.l,
  animate = false,
  themed = false,
  ...props
}: AnchoredCalloutProps) {
  const { colorForScheme } = useThemeContext();
  const { width: windowWidth } = useWindowDimensions();
  // Zero means not measured yet. `onLayout` fills it in, and again whenever the size of the bubble
  // changes.
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  // Created once and kept for all renders, so a later change of `animate` doesn't set it back to
  // 0.
  const [opacity] = useState(() => new Animated.Value(animate ? 0 : 1));
  const { N0, N1000 } = KitColors;
  // With `themed`, the colours from the props are ignored. A light theme gives N0 text on N1000,
  // and a dark one the reverse.
  const [backgroundColor, textColor] = themed
    ? [
        colorForScheme({ light: N1000, dark: N0, default: N1000 }),
        colorForScheme({ light: N0, dark: N1000, default: N0 }),
      ]
    : [props.backgroundColor ?? N1000, props.textColor ?? N0];

  // The anchor defaults to 0, and 0 counts as not given. With anchorX 120, anchorY 0 and a
  // measured bubble, there is still no computed place, and a bubble that fades in stays
  // transparent.
  const isPlaced = Boolean(width && height && anchorX && anchorY);
  const place = isPlaced
    ? placeCallout({ anchorX, anchorY, width, height, padding, windowWidth, vertical, horizontal })
    : undefined;
  // Fades in only when the place is known, so that nobody sees the bubble jump there from where it
  // was measured. The effect depends on the boolean and not on the size, so a new layout later
  // doesn't start the fade again.
  useEffect(() => {
    if (isPlaced && animate) createAnimation(opacity, 1, 200).start();
  }, [isPlaced, animate, opacity]);

  const isWeb = hostPlatform === 'web';
  // A position from the props wins everywhere. Browsers don't use the computed one for the bubble,
  // only for the arrow; there the width comes from `calloutWidth`.
  const position = props.calloutAbsolutePosition ?? (isWeb ? undefined : place?.bubble);
  return (
    <Animated.View
      style={[
        styles.layer,
        isWeb
          ? { width: props.calloutWidth ?? '100%' }
          : // its own width, or it would shrink where its new place ends at the edge of the parent
            { maxWidth: windowWidth - 2 * KitSpacing.l, width: place && width },
        position,
        { opacity },
      ]}>
      <Pressable
        onPress={props.dismiss}
        onLayout={({ nativeEvent: { layout } }) =>
          setSize({ width: Math.ceil(layout.width), height: Math.round(layout.height) })
        }
        style={({ pressed }) => [
          styles.bubble,
          {
            padding,
            backgroundColor: pressed ? (props.underlayColor ?? backgroundColor) : backgroundColor,
          },
          !isWeb && props.customStyles,
        ]}>
        <View style={styles.row}>
          {icon && (
            <View style={{ marginRight: padding }}>
              <KitIcon name={icon} size={20} color={textColor} />
            </View>
          )}
          <View style={styles.texts}>
            {title ? (
              <KitText bold fontSize={16} color={textColor}>
                {title}
              </KitText>
            ) : null}
            {body ? (
              <KitText fontSize={16} color={textColor}>
                {body}
              </KitText>
            ) : null}
          </View>
          <View
            style={[
              styles.arrow,
              { backgroundColor },
              props.anchorAbsolutePosition ?? place?.arrow,
            ]}
          />
        </View>
      </Pressable>
    </Animated.View>
  );
}

/**
 * The arrow is a square turned by 45 degrees in the colour of the bubble, so the part that sticks
 * out looks like a tip.
 */
const styles = StyleSheet.create({
  layer: { position: 'absolute', zIndex: 100 },
  bubble: {
    width: '100%',
    justifyContent: 'center',
    borderRadius: KitRadius.l,
    elevation: 5,
    boxShadow: '0px 10px 25px rgba(0, 0, 0, 0.12)',
  },
  row: { flexDirection: 'row' },
  texts: { flexShrink: 1 },
  arrow: {
    position: 'absolute',
    width: arrowSize,
    height: arrowSize,
    borderRadius: 3,
    transform: [{ rotate: '45deg' }],
  },
});
