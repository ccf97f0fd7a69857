/*
 * Builds a menu row once and wraps it according to its action. Without an action it is a plain
 * view; with one it becomes a touchable that either changes its background or fades. A press goes
 * to the page's dispatcher in both cases.
 */
import { TouchableOpacity, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitTouchable, MenuRow } from '~/kit/KitComponents';
import { getSpacing, type SpacingType, useScreenContext } from '~/kit/sizes/ScreenContext';
import { withAccessibility } from '~/kit/touch/access';
import { innerOutline } from '~/kit/touch/feedback';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { BlockProps } from '../BlockData';
import { useBlockPageContext } from '../page/BlockPageContext';

interface IconRowBlockProps extends BlockProps {
  /**
   * Missing or empty, it leaves the row without a picture. A given icon is hidden from screen
   * readers, which leaves the texts to describe the row.
   */
  icon?: IconName | '';
  iconColor?: string;
  iconSize?: number;
  title?: string;
  isTitleSemiBold?: boolean;
  subtitle?: string;
  enableChevron?: boolean;
  hasBottomBorder?: boolean;
  /** "highlight" changes the background while the row is pressed. By default the row fades. */
  touchableType?: 'highlight' | false;
  /**
   * Pads the row itself, inside the space that `topSpacing` adds around it.
   */
  topPadding?: SpacingType;
  bottomPadding?: SpacingType;
}

/** A menu row. */
export function IconRowBlock({
  icon,
  iconColor,
  iconSize = 26,
  title,
  isTitleSemiBold,
  subtitle,
  enableChevron = false,
  hasBottomBorder = true,
  touchableType,
  action,
  insetStyle,
  ...spacing
}: IconRowBlockProps) {
  const colors = useSchemeColors();
  const { dispatchAction } = useBlockPageContext();
  const { edgeSpacing } = useScreenContext({ fixedSpacingType: spacing.horizontalSpacing });
  // Shared by the three wrappers below, so the row looks the same whether or not it can be
  // pressed.
  const row = (
    <MenuRow
      picture={
        icon ? (
          <View aria-hidden>
            <KitIcon name={icon} size={iconSize} color={iconColor || colors.textStrong} />
          </View>
        ) : null
      }
      title={title}
      isTitleSemiBold={isTitleSemiBold}
      subtitle={subtitle}
      icon={enableChevron ? 'arrow-right' : undefined}
      hasLine={hasBottomBorder}
      style={{
        marginHorizontal: edgeSpacing,
        paddingTop: getSpacing(spacing.topPadding),
        paddingBottom: getSpacing(spacing.bottomPadding),
      }}
    />
  );

  // Goes on the touchable itself and not on a view around it, so the outer spacing also reacts to
  // a press. The plain view gets the same style and keeps the same height.
  const style = {
    paddingTop: getSpacing(spacing.topSpacing),
    paddingBottom: getSpacing(spacing.bottomSpacing),
  };
  // Common to both touchables. The fading one also passes through `withAccessibility`, with the
  // role of a button.
  const press = { onPress: () => void dispatchAction(action), style: [innerOutline, style] };
  return (
    <View style={insetStyle}>
      {!action ? (
        <View style={style}>{row}</View>
      ) : touchableType === 'highlight' ? (
        <KitTouchable {...press} ripple={false} underlayColor={colors.pressed}>
          {row}
        </KitTouchable>
      ) : (
        <TouchableOpacity {...withAccessibility({ ...press, role: 'button' })} activeOpacity={0.5}>
          {row}
        </TouchableOpacity>
      )}
    </View>
  );
}
