/*
 * Covers the player with a picture, a band of texts on a gradient at the top, and a progress band
 * if the duration is known. All of them sit in one `AnimatedShow`, so a single `show` flag governs
 * them together. The cover takes no touches, so they go to what lies behind it.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

import { AnimatedShow } from '~/kit/animation/AnimatedShow';
import { KitImageContainer } from '~/kit/images/KitImageContainer';
import type { Branding } from '~/kit/ShellData';
import { ProgressBand } from '~/kit/tiles/ProgressBand';
import { KitSpacing } from '~/kit/tokens';

import { BasicInfo, LiveTag } from '../controls/texts';
import type { PrePlayPosterData } from '../KitPlayerProps';

/**
 * The time fields come from the extended type: 30000 of 120000 ms gives a band of 25 percent. A
 * missing or zero duration gives no band, which also avoids a division by zero.
 */
interface PrePlayPosterProps extends PrePlayPosterData {
  show: boolean;
  isCompact: boolean;
  branding?: Branding;
  title?: string;
  subtitle?: string;
  isLive: boolean;
}

/** The item's picture, shown until playback starts. */
export function PrePlayPoster({
  show,
  isCompact,
  branding,
  url,
  color,
  progressMs = 0,
  durationMs,
  title,
  subtitle,
  isLive,
}: PrePlayPosterProps) {
  // One of the three is enough for the gradient, and empty strings count as missing. A live item
  // without a title still gets its tag.
  const hasInfo = Boolean(title || subtitle || isLive);
  return (
    <AnimatedShow show={show} style={styles.cover}>
      <KitImageContainer
        imageUrl={url}
        backgroundColor={color}
        logoUrl={branding?.silhouetteLogo}
        logoBackgroundColor={branding?.iconBackgroundColor}
        borderRadius={0}
      />
      {hasInfo && (
        <LinearGradient
          colors={['#00000080', '#00000000']}
          style={[styles.info, { padding: isCompact ? KitSpacing.l : KitSpacing.xl }]}>
          <BasicInfo title={title} subtitle={subtitle} />
          {isLive && <LiveTag />}
        </LinearGradient>
      )}
      {durationMs ? (
        <ProgressBand percentage={Math.round((progressMs / durationMs) * 100)} />
      ) : null}
    </AnimatedShow>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  info: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    flexDirection: 'row',
    gap: KitSpacing.s,
  },
});
