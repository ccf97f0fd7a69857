import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { unstable_createElement } from 'react-native-web';

interface PictureProps {
  source?: string | { uri?: string };
  contentFit?: string;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  onLoad?(): void;
  onError?(): void;
  onLoadEnd?(): void;
}

/** A plain `img` element, because browsers cache pictures themselves. */
export const Picture = ({ source, contentFit = 'cover', style, ...props }: PictureProps) => (
  <View style={[style, styles.frame]}>
    {unstable_createElement('img', {
      src: typeof source === 'string' ? source : source?.uri,
      alt: props.accessibilityLabel,
      draggable: false,
      style: [styles.picture, { objectFit: contentFit }],
      onLoad() {
        props.onLoad?.();
        props.onLoadEnd?.();
      },
      onError() {
        props.onError?.();
        props.onLoadEnd?.();
      },
    })}
  </View>
);

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  picture: { position: 'absolute', width: '100%', height: '100%' },
});
