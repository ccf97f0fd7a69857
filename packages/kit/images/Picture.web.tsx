import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { unstable_createElement } from 'react-native-web';

import { useReload } from './useReload';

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
export function Picture({ source, contentFit = 'cover', style, ...props }: PictureProps) {
  const src = typeof source === 'string' ? source : source?.uri;
  const { attempt, isBroken, hasLoaded, hasFailed } = useReload(src);
  return (
    <View style={[style, styles.frame]}>
      {unstable_createElement('img', {
        key: attempt,
        src,
        alt: props.accessibilityLabel,
        draggable: false,
        style: [styles.picture, { objectFit: contentFit }, isBroken && styles.broken],
        onLoad() {
          hasLoaded();
          props.onLoad?.();
          props.onLoadEnd?.();
        },
        onError() {
          hasFailed();
          props.onError?.();
          props.onLoadEnd?.();
        },
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  // hides the icon that browsers show for a broken picture, but not its name from screen readers
  broken: { opacity: 0 },
});
