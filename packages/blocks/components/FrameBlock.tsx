import { View, type ViewStyle } from 'react-native';

import { KitFrame } from '~/kit/KitComponents';
import { dispatchAction } from '~/kit/NativeHelpers';

import type { BlockData, BlockProps } from '../BlockData';
import { getBlockMargins } from '../blockStyle';
import { BlockPageNested } from '../page/BlockPageNested';

interface FrameBlockProps extends BlockProps {
  title?: string;
  /** Shows an arrow beside the title if there is an action. */
  enableChevron?: boolean;
  blocks?: BlockData[];
  containerStyle?: ViewStyle;
}

/** A card with blocks. A press on its title dispatches the action. */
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
  function handlePress() {
    try {
      dispatchAction(action!);
    } catch {
      // on the web there is no shell: `dispatchAction` has reported it already
    }
  }

  return (
    <View style={insetStyle}>
      <KitFrame
        title={title}
        enableChevron={enableChevron}
        horizontalSpacing={horizontalSpacing}
        onPress={action ? handlePress : undefined}
        containerStyle={{ ...getBlockMargins(spacings), ...containerStyle }}>
        <BlockPageNested data={{ blocks }} />
      </KitFrame>
    </View>
  );
}
