import { StyleSheet, View, type ViewStyle } from 'react-native';

import type { BlockProps } from '../BlockData';

interface BackgroundExtensionProps extends Pick<BlockProps, 'extendTop' | 'extendBottom'> {
  /** The style of the block, which has the background colour. */
  containerStyle?: ViewStyle;
}

/**
 * Extends a block's background above and below the block, so that there is no gap when the user
 * pulls the page beyond its ends. Render it inside the block's outermost view.
 */
export const BackgroundExtension = ({
  extendTop,
  extendBottom,
  containerStyle,
}: BackgroundExtensionProps) => (
  <>
    {extendTop ? (
      <View style={[styles.area, { top: -extendTop }, containerStyle, { height: extendTop }]} />
    ) : null}
    {extendBottom ? (
      <View
        style={[styles.area, { bottom: -extendBottom }, containerStyle, { height: extendBottom }]}
      />
    ) : null}
  </>
);

const styles = StyleSheet.create({ area: { position: 'absolute', left: 0, right: 0 } });
