import { StyleSheet, View } from 'react-native';

import { ImageServiceType } from '~/kit/constants';
import { KitImage } from '~/kit/KitComponents';
import { useThemeContext } from '~/kit/ThemeContext';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { transparentHexColor } from '~/kit/utilities/colors';
import { parseImageUrl } from '~/kit/utilities/images';

import type { BlockProps } from '../../BlockData';
import { BackgroundExtension } from '../BackgroundExtension';

interface BackdropProps extends Pick<BlockProps, 'extendTop'> {
  /** URL template. */
  image?: string;
  tint?: string;
}

/** A blurred background behind the poster. It ends a little above the poster's lower edge. */
export function Backdrop({ image, tint, extendTop }: BackdropProps) {
  const colors = useSchemeColors();
  const { colorForScheme } = useThemeContext();
  const backgroundColor = transparentHexColor(tint || colors.fill, 80);
  const shade = colorForScheme({ light: '#0000001a', dark: '#00000080' });
  // a tiny image looks blurred when it is enlarged
  const uri = parseImageUrl(image, 25, 25, ImageServiceType.ImageJpeg);
  return (
    <>
      <BackgroundExtension extendTop={extendTop} containerStyle={{ backgroundColor }} />
      <View style={styles.area}>
        <KitImage source={{ uri }} style={StyleSheet.absoluteFill} />
        <View style={[StyleSheet.absoluteFill, { backgroundColor }]} />
        <View style={[StyleSheet.absoluteFill, { backgroundColor: shade }]} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  area: { position: 'absolute', top: 0, right: 0, bottom: 36, left: 0, overflow: 'hidden' },
});
