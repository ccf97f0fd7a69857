/*
 * Renders a titled section and leaves its blocks to `BlockPageNested`. The outer view takes only
 * the inset, the inner one the margins, and `containerStyle` comes last there so that its values
 * win over the same properties before it.
 */
import { View, type ViewStyle } from 'react-native';

import { KitSection } from '~/kit/KitComponents';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';

import type { BlockData, BlockProps } from '../BlockData';
import { getBlockMargins } from '../blockStyle';
import { BlockPageNested } from '../page/BlockPageNested';

interface SectionBlockProps extends BlockProps {
  title?: string;
  blocks?: BlockData[];
  containerStyle?: ViewStyle;
}

/** A title with blocks below it. */
export function SectionBlock({
  title,
  blocks = [],
  horizontalSpacing,
  containerStyle,
  insetStyle,
  ...spacings
}: SectionBlockProps) {
  // `horizontalSpacing` is taken out of the props above and used only here, so `getBlockMargins`
  // gets just the remaining spacings.
  const { edgeSpacing } = useScreenContext({ fixedSpacingType: horizontalSpacing });
  const { sizeClass } = useSizeClass();
  // on a small screen the blocks have their own margins
  const marginHorizontal = sizeClass === SizeClass.Small ? 0 : edgeSpacing;
  return (
    <View style={insetStyle}>
      <View style={[getBlockMargins(spacings), { marginHorizontal }, containerStyle]}>
        <KitSection title={title}>
          <BlockPageNested data={{ blocks }} />
        </KitSection>
      </View>
    </View>
  );
}
