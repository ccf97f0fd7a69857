/*
 * Shows a Lottie animation in a square box, aligned between the page's side margins. `height` sets
 * both sides of the square.
 */
import { View } from 'react-native';

import { Animation, type AnimationProps } from '~/kit/animation/Animation';
import { useScreenContext } from '~/kit/sizes/ScreenContext';

import type { BlockProps } from '../BlockData';
import { getBlockMargins } from '../blockStyle';
import { alignments } from './alignments';

interface LottieBlockProps extends BlockProps {
  /**
   * Spread after the block's own `style`, so a `style` in here replaces the square size.
   */
  lottieProps?: Partial<AnimationProps>;
  /** In points, or as "25%" of the page's visible height. */
  height?: number | string;
  align?: string;
}

/** A square animation. */
export function LottieBlock({
  lottieProps,
  height = 100,
  align = 'center',
  ...block
}: LottieBlockProps) {
  const { viewPortHeight, edgeSpacing } = useScreenContext({
    fixedSpacingType: block.horizontalSpacing,
  });
  // With a visible height of 800, "25%" gives 200. Text that doesn't start with a number gives 0.
  const size =
    typeof height === 'string' ? (viewPortHeight * (parseInt(height, 10) || 0)) / 100 : height;
  return (
    <View
      style={[
        getBlockMargins(block),
        { marginHorizontal: edgeSpacing, height: size, alignItems: alignments[align] },
      ]}>
      <Animation style={{ width: size, height: size }} {...lottieProps} />
    </View>
  );
}
