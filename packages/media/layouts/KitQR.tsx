/*
 * Loads the code as a picture, with a loader underneath that the picture covers. The address is
 * encoded, so that its own "?" and "&" stay inside the `u` parameter.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { getEnvironment } from '~/kit/environment';
import { KitImage, KitLoader } from '~/kit/KitComponents';
import { KitColors, KitRadius } from '~/kit/tokens';

interface KitQRProps {
  /** The address to encode. */
  url: string;
  /**
   * Applied after the box's own style, so it can override the size of 150 by 150.
   */
  style?: StyleProp<ViewStyle>;
}

/** A QR code, drawn by the images service. */
export const KitQR = ({ url, style }: KitQRProps) => (
  <View style={[styles.box, style]}>
    <KitLoader gray size={24} />
    <KitImage
      source={{ uri: `${getEnvironment().imagesHost}/qr.png?u=${encodeURIComponent(url)}` }}
      resizeMode="contain"
      style={StyleSheet.absoluteFill}
    />
  </View>
);

const styles = StyleSheet.create({
  box: {
    width: 150,
    height: 150,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.l,
    overflow: 'hidden',
    backgroundColor: KitColors.N0,
  },
});
