/*
 * Stacks the layers behind a poster: the image lowest, a see-through tint over it, then a black
 * shade whose strength depends on the theme. The stack is positioned absolutely, so it takes its
 * size from the parent view and never moves the poster. BackgroundExtension gets the same tint,
 * but no image.
 */
import { StyleSheet, View } from 'react-native';

import { ImageServiceType } from '~/kit/constants';
import { KitImage } from '~/kit/KitComponents';
import { useThemeContext } from '~/kit/ThemeContext';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { parseImageUrl } from '~/kit/utilities/images';

import type { BlockProps } from '../../BlockData';
import { BackgroundExtension } from '../BackgroundExtension';
import { getBackdropLook } from './bannerLook';

interface BackdropProps extends Pick<BlockProps, 'extendTop'> {
  /** URL template. */
  image?: string;
  tint?: string;
}

/** A blurred background behind the poster. It ends a little above the poster's lower edge. */
export function Backdrop({ image, tint, extendTop }: BackdropProps) {
  const colors = useSchemeColors();
  const { theme } = useThemeContext();
  // An empty tint counts as missing too, so the fill colour of the scheme steps in for both.
  const look = getBackdropLook(tint || colors.fill, theme);
  // a tiny image looks blurred when it is enlarged
  const uri = parseImageUrl(image, 25, 25, ImageServiceType.ImageJpeg);
  // Later siblings are drawn over earlier ones, so the image has to come first; placed last, it
  // would hide the tint and the shade.
  return (
    <>
      <BackgroundExtension extendTop={extendTop} containerStyle={{ backgroundColor: look.tint }} />
      <View style={[styles.area, { bottom: look.bottom }]}>
        <KitImage source={{ uri }} style={StyleSheet.absoluteFill} />
        <View style={[StyleSheet.absoluteFill, { backgroundColor: look.tint }]} />
        <View style={[StyleSheet.absoluteFill, { backgroundColor: look.shade }]} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  area: { position: 'absolute', top: 0, right: 0, left: 0, overflow: 'hidden' },
});
