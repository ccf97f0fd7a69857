/*
 * Draws one icon, aligned within its block and coloured by the scheme unless the block sets a
 * colour. Without an icon the views and their spacing remain, so the block can still take up room.
 */
import { View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon } from '~/kit/KitComponents';
import { getSpacing, type SpacingType, useScreenContext } from '~/kit/sizes/ScreenContext';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { BlockProps } from '../BlockData';
import { alignments } from './alignments';

interface IconBlockProps extends BlockProps {
  /**
   * An empty string counts as no icon, like a missing one.
   */
  icon?: IconName | '';
  iconSize?: number;
  /**
   * An empty string also falls back to the colour of the scheme.
   */
  iconColor?: string;
  align?: string;
  /**
   * Adds to `topSpacing`: this one pads the inner view around the icon, the other the view outside
   * it.
   */
  topPadding?: SpacingType;
  bottomPadding?: SpacingType;
}

export function IconBlock({
  icon,
  iconSize = 26,
  iconColor,
  align = '',
  insetStyle,
  ...spacing
}: IconBlockProps) {
  const colors = useSchemeColors();
  const { edgeSpacing } = useScreenContext({ fixedSpacingType: spacing.horizontalSpacing });
  return (
    <View style={insetStyle}>
      <View
        style={{
          paddingTop: getSpacing(spacing.topSpacing),
          paddingBottom: getSpacing(spacing.bottomSpacing),
        }}>
        <View
          style={{
            flexDirection: 'row',
            alignSelf: alignments[align],
            marginHorizontal: edgeSpacing,
            paddingTop: getSpacing(spacing.topPadding),
            paddingBottom: getSpacing(spacing.bottomPadding),
          }}>
          {icon ? (
            <KitIcon name={icon} size={iconSize} color={iconColor || colors.textStrong} />
          ) : null}
        </View>
      </View>
    </View>
  );
}
