import { StyleSheet, View, type ViewStyle } from 'react-native';

import type { BlockProps } from '../BlockData';

interface BackgroundExtensionProps extends Pick<BlockProps, 'extendTop' | 'extendBottom'> {
  /** Of the block. */
  containerStyle?: ViewStyle;
}

/**
 * Continues a block's ground above and below its edges, so that no gap shows when people pull the
 * page beyond its ends. Stands in the block's outermost view.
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
