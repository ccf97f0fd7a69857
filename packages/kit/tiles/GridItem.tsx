import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import { useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

import { KitAvatar } from '../avatars/KitAvatar';
import { ItemAlignment, ItemTextPosition } from '../constants';
import { animatePressIn, animatePressOut } from '../touch/feedback';
import { KitTouchable } from '../touch/KitTouchable';
import { TilePicture, type TilePictureProps } from './TilePicture';
import { TileTexts, type TileTextsProps } from './TileTexts';

export interface GridItemProps extends TilePictureProps, TileTextsProps {
  onPress?(): void;
  /** Label for screen readers. Default: the title. */
  'aria-label'?: string;
  /** Margins and paddings of the whole tile. */
  style?: StyleProp<ViewStyle>;
  /** Shows a round photo instead of the picture. */
  isAvatar?: boolean;
  /** A gradient over the whole tile. */
  linearGradient?: LinearGradientProps;
}

/** A tile with the picture of an item, and its texts below or over the picture. */
export function GridItem({ onPress, style, isAvatar, linearGradient, ...props }: GridItemProps) {
  const [scale] = useState(() => new Animated.Value(1));
  const { data = {}, noImage, textPosition = ItemTextPosition.Below } = props;
  const isBelow = textPosition === ItemTextPosition.Below;
  const textAlignmentHorizontal =
    props.textAlignmentHorizontal ?? (isBelow ? ItemAlignment.Start : ItemAlignment.Center);
  const showsTitle = isBelow || (textPosition === ItemTextPosition.Overlay && data.image);
  const parts = { ...props, textPosition, textAlignmentHorizontal };

  return (
    <KitTouchable
      onPress={onPress}
      onPressIn={() => animatePressIn(scale)}
      onPressOut={() => animatePressOut(scale)}
      // the tile shrinks when pressed; a ripple would cut off its shadow
      ripple={false}
      underlayColor="transparent"
      aria-label={props['aria-label'] ?? (onPress && !showsTitle ? data.title : undefined)}
      style={style}>
      <Animated.View style={{ transform: [{ scale }] }}>
        {!noImage &&
          (isAvatar ? (
            <KitAvatar size={100} imageUrl={data.image} nickname={data.title} />
          ) : (
            <TilePicture {...parts} />
          ))}
        {isBelow && <TileTexts {...parts} />}
        {linearGradient && <LinearGradient {...linearGradient} />}
      </Animated.View>
    </KitTouchable>
  );
}
