/*
 * Builds a list row and decides how it reacts to presses and to the mouse. `KitListItem` keeps the
 * props about pressing and hands the rest to `RowContent`, which places the image, `RowTexts` and
 * `RowEnd` between optional lines. The finished content is wrapped in `Hovered` if the row reacts
 * to the mouse, and then in one of two touchables, chosen by `scaleOnTouch`.
 */
import { type ReactElement, type ReactNode, useState } from 'react';
import {
  Animated,
  type LayoutChangeEvent,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { KitSpacing } from '../tokens';
import { animatePressIn, animatePressOut } from '../touch/feedback';
import { Hoverable } from '../touch/Hoverable';
import { KitTouchable, type KitTouchableProps } from '../touch/KitTouchable';
import { useSchemeColors } from '../useSchemeColors';
import { hasRightAction, RowEnd, type RowEndProps } from './RowEnd';
import { RowTexts, type RowTextsProps } from './RowTexts';

interface RowContentProps extends RowTextsProps, RowEndProps {
  /** Shown left of the texts, or above them with `stackImage`. */
  ImageComponent?: ReactNode;
  stackImage?: boolean;
  /**
   * `CalloutComponent` is rendered inside the row, before the image, and only while `showCallout`
   * is true.
   */
  callout?: {
    CalloutComponent?(): ReactNode;
    showCallout?: boolean;
    /** Called with the layout of the row's right end, and the callout's offsets from it. */
    onLayout?(event: LayoutChangeEvent, verticalOffset: number, horizontalOffset: number): void;
  };
  topBorder?: boolean;
  bottomBorder?: boolean;
  /** A border around the row instead of the lines above and below. */
  fullBorder?: boolean;
  fullBorderStyle?: StyleProp<ViewStyle>;
  /** Adds a margin on both sides of the content and the lines. */
  setContentMargin?: boolean;
  /**
   * Has no effect with `setContentMargin`, which sets its own padding.
   */
  innerPaddingHorizontal?: number;
  innerPaddingVertical?: number;
  minHeight?: number;
  /** Minimum height of a row with a line. `minHeight` overrides it. */
  customHeight?: number;
  contentStyle?: StyleProp<ViewStyle>;
}

export interface KitListItemProps
  extends
    RowContentProps,
    Pick<KitTouchableProps, 'onShowUnderlay' | 'onHideUnderlay' | 'style' | 'testID'> {
  /**
   * Applies only without `scaleOnTouch`, as do `onShowUnderlay` and `onHideUnderlay`.
   */
  onPressUnderlayColor?: string;
  /** The row shrinks while it is pressed, instead of showing a highlight. */
  scaleOnTouch?: boolean;
  disableHover?: boolean;
  hoverStyle?: StyleProp<ViewStyle>;
}

/** A row of a list. It can be pressed when it has an `onPress`. */
export function KitListItem({
  onPressUnderlayColor,
  onShowUnderlay,
  onHideUnderlay,
  scaleOnTouch,
  disableHover,
  hoverStyle,
  style,
  testID,
  ...row
}: KitListItemProps) {
  // Both kinds of touchable get these props. `hasRightAction` is false when there are
  // `CustomActions`, so `holdsControls` has to check for those separately.
  const touchable = {
    ripple: false,
    holdsControls: hasRightAction(row) || Boolean(row.CustomActions),
    onPress: row.onPress,
    style,
    testID,
  };
  const content = <RowContent {...row} />;
  // A row without `onPress` gets no hover effect, so `hoverStyle` isn't applied to it either.
  const isHoverable = Platform.OS === 'web' && row.onPress && !disableHover;
  const children = isHoverable ? <Hovered style={hoverStyle}>{content}</Hovered> : content;

  if (scaleOnTouch) return <ScalingTouchable {...touchable}>{children}</ScalingTouchable>;
  return (
    <KitTouchable
      {...touchable}
      onShowUnderlay={onShowUnderlay}
      onHideUnderlay={onHideUnderlay}
      underlayColor={onPressUnderlayColor}>
      <View>{children}</View>
    </KitTouchable>
  );
}

/** Takes the content as children, so that the mouse re-renders only the background. */
function Hovered(props: { style: StyleProp<ViewStyle>; children: ReactElement }) {
  const { hovered } = useSchemeColors();
  return (
    <Hoverable>
      {isHovered => (
        <View style={[props.style, isHovered && { backgroundColor: hovered }]}>
          {props.children}
        </View>
      )}
    </Hoverable>
  );
}

function ScalingTouchable(props: KitTouchableProps) {
  const colors = useSchemeColors();
  // Kept in state so that a re-render during a press goes on with the same value instead of
  // starting again at 1.
  const [scale] = useState(() => new Animated.Value(1));
  // The press handlers come after the spread props and so replace any that were passed in.
  return (
    <KitTouchable
      {...props}
      underlayColor={Platform.OS === 'web' ? 'transparent' : colors.hovered}
      onPressIn={() => animatePressIn(scale)}
      onPressOut={() => animatePressOut(scale)}>
      <Animated.View style={{ transform: [{ scale }] }}>{props.children}</Animated.View>
    </KitTouchable>
  );
}

/**
 * Lays out the row: image and texts first, the right end last, or all of them in a column with
 * `stackImage`.
 */
function RowContent(props: RowContentProps) {
  const { ImageComponent, stackImage, callout, topBorder, bottomBorder = true, fullBorder } = props;
  const { border } = useSchemeColors();
  // True by default, as `bottomBorder` is. `fullBorder` hides the lines but doesn't change this,
  // so such a row keeps the greater minimum height.
  const hasLine = topBorder || bottomBorder;
  // A tall row aligns its parts to the top, and `RowEnd` is told so that it can move its action to
  // match.
  const isTall = Boolean(props.secondarySubtitle || props.BadgeComponent);
  const line = [styles.line, { borderColor: border }, props.setContentMargin && styles.insetLine];
  // Later styles win: `tall` overrides `innerPaddingVertical`, `stack` overrides `alignItems`, and
  // `contentStyle` overrides them all. The minimum height is 64 with a line and 48 without. A
  // `customHeight` of 0 also gives 64, while a `minHeight` of 0 is kept. The callout's horizontal
  // offset is half the width of the right end, so 40 for a width of 80.
  return (
    <>
      {topBorder && !fullBorder && <View style={line} />}
      <View
        style={[
          styles.content,
          {
            paddingHorizontal: props.setContentMargin ? KitSpacing.l : props.innerPaddingHorizontal,
            paddingVertical: props.innerPaddingVertical,
            alignItems: isTall ? 'flex-start' : 'center',
            minHeight: props.minHeight ?? (hasLine ? props.customHeight || 64 : 48),
          },
          stackImage && styles.stack,
          isTall && hasLine && styles.tall,
          fullBorder && [styles.border, { borderColor: border }, props.fullBorderStyle],
          props.contentStyle,
        ]}>
        {callout?.showCallout && callout.CalloutComponent?.()}
        {ImageComponent ? <View style={!stackImage && styles.image}>{ImageComponent}</View> : null}
        <View
          style={[
            styles.texts,
            stackImage ? styles.textsBelow : styles.textsBeside,
            !stackImage && Boolean(ImageComponent) && styles.textsAfterImage,
          ]}>
          <RowTexts {...props} />
        </View>
        <View
          style={styles.end}
          onLayout={
            callout?.onLayout &&
            (event => callout.onLayout?.(event, 20, event.nativeEvent.layout.width / 2))
          }>
          <RowEnd {...props} alignsToTop={isTall} />
        </View>
      </View>
      {bottomBorder && !fullBorder && <View style={line} />}
    </>
  );
}

/**
 * `textsBeside` takes the free width, which pushes the right end to the edge and lets long texts
 * wrap before it.
 */
const styles = StyleSheet.create({
  line: { borderTopWidth: 1 },
  insetLine: { marginHorizontal: KitSpacing.l },
  content: { flexDirection: 'row', justifyContent: 'space-between' },
  stack: { flexDirection: 'column', alignItems: 'stretch' },
  tall: { paddingVertical: KitSpacing.l },
  border: { borderWidth: 1 },
  image: { alignSelf: 'center' },
  texts: { marginEnd: KitSpacing.m },
  textsBelow: { marginBottom: KitSpacing.m },
  textsBeside: { flex: 1 },
  textsAfterImage: { marginLeft: KitSpacing.m },
  end: { flexDirection: 'row', alignItems: 'center' },
});
