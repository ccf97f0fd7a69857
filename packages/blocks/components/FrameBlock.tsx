import { View, type ViewStyle } from 'react-native';

import { KitFrame } from '~/kit/KitComponents';
import { dispatchAction } from '~/kit/NativeHelpers';

import type { BlockData, BlockProps } from '../BlockData';
import { getBlockMargins } from '../blockStyle';
import { BlockPageNested } from '../page/BlockPageNested';

interface FrameBlockProps extends BlockProps {
  title?: string;
  /** Shows that the title can be pressed. */
  enableChevron?: boolean;
  blocks?: BlockData[];
  containerStyle?: ViewStyle;
}

/** A card that holds blocks, with a title that may lead to more. */
export function FrameBlock({
  title,
  enableChevron,
  blocks = [],
  action,
  horizontalSpacing,
  containerStyle,
  insetStyle,
  ...spacings
}: FrameBlockProps) {
  function lead() {
    try {
      dispatchAction(action!);
    } catch {
      // there is no shell on the web, which has been reported
    }
  }

  return (
    <View style={insetStyle}>
      <KitFrame
        {...{ title, enableChevron, horizontalSpacing }}
        onPress={action ? lead : undefined}
        containerStyle={{ ...getBlockMargins(spacings), ...containerStyle }}>
        <BlockPageNested data={{ blocks }} />
      </KitFrame>
    </View>
  );
}
