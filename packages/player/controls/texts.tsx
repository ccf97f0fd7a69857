/*
 * Holds the small visual parts that the controls share: title texts, the shade over the video and
 * two marks for live streams. They take what they show from props, and only LiveTag has state, for
 * hovering. The shade is flat unless the gradient is asked for, also when no type is given.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { isTelevision } from '~/kit/host';
import { KitBadge, KitText } from '~/kit/KitComponents';
import { Tooltip } from '~/kit/overlays/Tooltip';
import { KitColors, KitFontSize, KitSpacing } from '~/kit/tokens';
import { ACTIVE_SCALE, HOVER_SCALE } from '~/kit/touch/feedback';

/** Title and subtitle of the media. */
export const BasicInfo = ({ title, subtitle }: { title?: string; subtitle?: string }) => (
  <View style={styles.info}>
    {title ? (
      <KitText
        white
        bold
        numberOfLines={1}
        fontSize={isTelevision ? KitFontSize.xxl : KitFontSize.xl}>
        {title}
      </KitText>
    ) : null}
    {subtitle ? (
      <KitText
        white
        numberOfLines={1}
        fontSize={KitFontSize.s}
        lineHeight={20}
        style={styles.quiet}>
        {subtitle}
      </KitText>
    ) : null}
  </View>
);

/** Darkens the video behind the controls. */
export const ControlsBackground = ({ type }: { type?: 'solid' | 'gradient' }) =>
  type === 'gradient' ? (
    <LinearGradient colors={['#00000080', '#0000004d']} style={StyleSheet.absoluteFill} />
  ) : (
    <View style={[StyleSheet.absoluteFill, styles.shade]} />
  );

/** A red dot and "Live". */
export function LiveIndicator({ style }: { style?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation('common');
  return (
    <View style={[styles.liveIndicator, style]}>
      <View style={styles.dot} />
      <KitText white bold fontSize={KitFontSize.s}>
        {t('live')}
      </KitText>
    </View>
  );
}

/**
 * Without onPress the tag is a plain badge, with neither a button role nor a tooltip.
 */
interface LiveTagProps {
  /** False behind the live edge, where a press leads back to it. */
  isLive?: boolean;
  onPress?(): void;
}

/**
 * The same badge serves both forms, and isLive sets its colour. Behind the live edge, tooltip and
 * label say that a press skips to live; at the edge the tooltip text is empty and the label is
 * just "Live".
 */
export function LiveTag({ isLive = true, onPress }: LiveTagProps) {
  const { t } = useTranslation('media');
  // Needed for the scale below, where a press wins over hovering.
  const [isHovered, setHovered] = useState(false);
  const badge = <KitBadge size="l" text="Live" color={isLive ? 'live' : 'default'} />;
  if (!onPress) return <View style={styles.liveTag}>{badge}</View>;
  return (
    <Tooltip label={isLive ? '' : t('skipToLive')} keepTooltipInside>
      <Pressable
        role="button"
        aria-label={isLive ? 'Live' : t('skipToLive')}
        onPress={onPress}
        onHoverIn={() => setHovered(true)}
        onHoverOut={() => setHovered(false)}
        style={({ pressed }) => [
          styles.liveTag,
          { transform: [{ scale: pressed ? ACTIVE_SCALE : isHovered ? HOVER_SCALE : 1 }] },
        ]}>
        {badge}
      </Pressable>
    </Tooltip>
  );
}

/**
 * The info block takes the free width of its row, which pushes what follows to the right and lets
 * long titles be cut to one line. The shade is black at about 50% (80 in hex is 128 of 255), the
 * same as the start of the gradient, which ends at about 30%.
 */
const styles = StyleSheet.create({
  info: { flex: 1, gap: KitSpacing.xs, userSelect: 'none' },
  quiet: { opacity: 0.8 },
  shade: { backgroundColor: '#00000080' },
  liveIndicator: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s, height: 20 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: KitColors.R500 },
  liveTag: { justifyContent: 'center', marginHorizontal: KitSpacing.m },
});
