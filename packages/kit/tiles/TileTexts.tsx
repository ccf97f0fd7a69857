import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';

import type { ItemAlignment } from '../constants';
import { KitText, type KitTextProps } from '../text/KitText';
import { KitColors, KitRadius, KitSpacing } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';
import { getFlexForAlignment } from '../utilities/alignment';
import { hexToRGBA } from '../utilities/colors';
import type { TileItem } from './TileItem';

export interface TileTextsProps {
  data?: TileItem;
  width?: DimensionValue;
  /** Shows the texts in a pill, without a picture. */
  noImage?: boolean;
  textAlignmentHorizontal?: ItemAlignment;
  titleTextColor?: string;
  subtitleTextColor?: string;
  titleTextSize?: number;
  titleLineHeight?: number;
  subtitleLineHeight?: number;
  subtitleMarginTop?: number;
  /** Shown between title and subtitle. */
  titleIndicator?: ReactNode;
  /**
   * Wraps long texts. By default each text is one line, which fades out at the end, or ends with "…"
   * if `width` is a percentage.
   */
  textWrap?: boolean;
  textCenter?: boolean;
  /** The colour behind the texts, such as "#1f4e5f". Default: the background of the screen. */
  fadeColor?: string;
}

/** The title and subtitle of an item, below its picture. */
export function TileTexts({
  data: { title, subtitle } = {},
  width = 136,
  noImage,
  textAlignmentHorizontal,
  titleTextColor,
  subtitleTextColor,
  titleTextSize,
  titleLineHeight,
  subtitleLineHeight = 18,
  subtitleMarginTop,
  titleIndicator,
  textWrap,
  textCenter,
  fadeColor,
}: TileTextsProps) {
  const colors = useSchemeColors();
  const background = noImage ? KitColors.N800 : fadeColor || colors.background;
  const line = {
    background: textWrap ? undefined : background,
    room: noImage ? pillWidth - 2 * KitSpacing.l : typeof width === 'number' ? width : undefined,
    center: textCenter,
  };

  return (
    <View
      style={[
        noImage ? styles.pill : [styles.below, { width }],
        { alignItems: getFlexForAlignment(textAlignmentHorizontal) },
      ]}>
      {title ? (
        <Line
          {...line}
          bold
          fontSize={titleTextSize}
          lineHeight={titleLineHeight}
          color={titleTextColor || (noImage ? KitColors.N0 : colors.text)}>
          {title}
        </Line>
      ) : null}
      {titleIndicator}
      {subtitle ? (
        <Line
          {...line}
          fontSize={14}
          lineHeight={subtitleLineHeight}
          marginTop={subtitleMarginTop}
          color={subtitleTextColor || (noImage ? KitColors.N200 : colors.textSecondary)}>
          {subtitle}
        </Line>
      ) : null}
    </View>
  );
}

interface LineProps extends KitTextProps {
  /** The colour into which a long text fades at its end. Without it the text wraps. */
  background?: string;
  /** How wide the text can be. Undefined if it isn't known. */
  room?: number;
}

function Line({ background, room, ...text }: LineProps) {
  const [isCutOff, setCutOff] = useState(false);
  if (!background) return <KitText {...text} />;
  return (
    <View style={styles.line}>
      <KitText
        {...text}
        numberOfLines={1}
        ellipsizeMode={room === undefined ? 'tail' : 'clip'}
        onLayout={({ nativeEvent }) =>
          setCutOff(room !== undefined && nativeEvent.layout.width > room - 1)
        }
      />
      {isCutOff && isHex.test(background) ? <FadeOut background={background} /> : null}
    </View>
  );
}

/** Matches colours that can fade out. Pages may also send names, such as "white". */
const isHex = /^#[\da-f]{6}/i;

/** Fades out the end of a line. */
function FadeOut({ background }: { background: string }) {
  const [red, green, blue] = hexToRGBA(background);
  const shade = (alpha: number) => `rgba(${red}, ${green}, ${blue}, ${alpha})`;
  return (
    <LinearGradient
      colors={[shade(0), shade(1)]}
      locations={[0.7, 1]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={styles.fade}
    />
  );
}

const pillWidth = 160;

const styles = StyleSheet.create({
  below: { paddingTop: KitSpacing.s, paddingBottom: KitSpacing.l },
  line: { maxWidth: '100%' },
  fade: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  pill: {
    width: pillWidth,
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: KitSpacing.l,
    borderRadius: KitRadius.full,
    overflow: 'hidden',
    backgroundColor: KitColors.N800,
  },
});
