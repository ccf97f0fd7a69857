/*
 * Renders a media tile as a web link around a touchable, with the picture on top, a bold title
 * below it and a muted second line when there is text for it. One path, derived from the item and
 * the shell's custom path, serves both the link's address, which gets `/u` in front, and the push
 * on a press. Pressing in and out animates a single scale value that the picture and the texts
 * share, so they move as one.
 */
import { useState } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';

import { dateFormats, dateFormatterUTC } from '~/kit/dates';
import { KitText, KitTouchable } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { joinParts } from '~/kit/rows/ListItem';
import { useShellContext } from '~/kit/ShellContext';
import { KitFontSize, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';
import { animatePressIn, animatePressOut } from '~/kit/touch/feedback';
import { WebLinkWrapper } from '~/kit/touch/WebLinkWrapper';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { ImageContainer } from '../frame/ImageContainer';
import { getMediaItemPath } from '../mediaPaths';
import type { MediaItem } from '../mediaRecords';

interface ScrollGridItemProps {
  mediaItem: MediaItem;
  /** The size of the picture. */
  width: number;
  /**
   * Applies to the picture alone: the texts add their own height below it, while the width also
   * bounds the whole tile.
   */
  height: number;
  /**
   * Comes before the width in the touchable's style list, so a width set here has no effect.
   */
  style?: ViewStyle;
}

/** A tile that opens the page of a media item. */
export function ScrollGridItem({ mediaItem, width, height, style }: ScrollGridItemProps) {
  const colors = useSchemeColors();
  const { push } = useRouter();
  const { customPath } = useShellContext().url;
  // Kept in state so that re-renders reuse the same value. A new one on each render would detach
  // the tile from a running press animation.
  const [scale] = useState(() => new Animated.Value(1));
  const { title, date, speaker, _embedded } = mediaItem;
  const subtitle = joinParts([date && dateFormatterUTC(date, dateFormats.longDay), speaker]);
  const path = getMediaItemPath(customPath, mediaItem);
  return (
    <WebLinkWrapper href={`/u${path}`}>
      <KitTouchable
        role="link"
        onPress={() => push(path)}
        onPressIn={() => animatePressIn(scale)}
        onPressOut={() => animatePressOut(scale)}
        ripple={false}
        underlayColor="transparent"
        style={[style, { width }]}>
        <Animated.View style={{ transform: [{ scale }] }}>
          <View style={[styles.picture, KitShadow.xl, { width, height }]}>
            <ImageContainer image={_embedded?.images?.[0]} />
          </View>
          <KitText
            bold
            numberOfLines={1}
            fontSize={KitFontSize.m}
            lineHeight={19}
            marginTop={KitSpacing.s}
            color={colors.text}>
            {title}
          </KitText>
          {subtitle ? (
            <KitText
              numberOfLines={1}
              fontSize={KitFontSize.s}
              lineHeight={16}
              marginTop={KitSpacing.xs}
              color={colors.textMuted}>
              {subtitle}
            </KitText>
          ) : null}
        </Animated.View>
      </KitTouchable>
    </WebLinkWrapper>
  );
}

const styles = StyleSheet.create({ picture: { borderRadius: KitRadius.m } });
