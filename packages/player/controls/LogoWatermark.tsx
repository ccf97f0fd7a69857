/*
 * Draws a small, slightly transparent logo that ignores presses, so they reach the area below it.
 */
import { StyleSheet } from 'react-native';

import { FadeIn } from '~/kit/animation/FadeIn';
import { ImageServiceType } from '~/kit/constants';
import { KitImage } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { parseImageUrl, withImageFilter } from '~/kit/utilities/images';

const size = 30;

/** The church's logo in white, in the corner of the video. */
export function LogoWatermark({ url }: { url?: string }) {
  // The image is requested at the size at which it is drawn, as a PNG. Without a usable address
  // nothing is shown.
  const address = parseImageUrl(url, size, size, ImageServiceType.ImagePng);
  if (!address) return null;
  return (
    <FadeIn style={styles.corner}>
      <KitImage source={{ uri: withImageFilter(address, 'white') }} style={styles.logo} />
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  corner: {
    position: 'absolute',
    right: KitSpacing.xl,
    bottom: KitSpacing.xl,
    pointerEvents: 'none',
  },
  logo: { width: size, height: size, opacity: 0.75 },
});
