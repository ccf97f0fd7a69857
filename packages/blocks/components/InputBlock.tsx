/*
 * Places a `KitInput` between the page's side margins and hands it the props that don't position
 * the block.
 */
import { View } from 'react-native';

import type { KitInputProps } from '~/kit/fields/KitInput';
import { KitInput } from '~/kit/KitComponents';
import { useScreenContext } from '~/kit/sizes/ScreenContext';

import type { BlockProps } from '../BlockData';
import { getBlockMargins } from '../blockStyle';

/** A text field. The page doesn't get its value. */
export function InputBlock({
  insetStyle,
  topSpacing,
  bottomSpacing,
  horizontalSpacing,
  ...field
}: BlockProps & KitInputProps) {
  // The side margins come from here, so `getBlockMargins` below gets just the vertical spacing.
  const { edgeSpacing } = useScreenContext({ fixedSpacingType: horizontalSpacing });
  return (
    <View style={[insetStyle, getBlockMargins({ topSpacing, bottomSpacing })]}>
      <View style={{ marginHorizontal: edgeSpacing }}>
        <KitInput {...field} />
      </View>
    </View>
  );
}
