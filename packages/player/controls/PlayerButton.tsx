/*
 * Draws an icon in a circle whose size comes from a table for the platform, with a tooltip around
 * it and an optional badge. Hover and press are kept as local state and change the scale. They
 * also change the background of a frameless button, while a button with a disc dims its icon when
 * pressed.
 */
import { useState } from 'react';
import {
  type LayoutChangeEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { hostPlatform } from '~/kit/host';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitBadge, KitIcon } from '~/kit/KitComponents';
import { Tooltip, type TooltipProps } from '~/kit/overlays/Tooltip';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { ACTIVE_SCALE, HOVER_SCALE } from '~/kit/touch/feedback';

/** The size of the icon, and the space around it. */
const sizes =
  hostPlatform === 'web'
    ? { small: [20, 12], medium: [32, 16], large: [64, 56] }
    : { small: [24, 12], medium: [32, 18], large: [40, 22] };

/**
 * Both tables have the same keys, so the type fits each platform.
 */
export type PlayerButtonSize = keyof typeof sizes;

interface PlayerButtonProps {
  icon: IconName;
  /** Shown while the mouse is over the button, and read by screen readers. */
  label: string;
  /** The key that does the same. */
  shortcut?: string;
  size?: PlayerButtonSize;
  /** A white icon without a disc. */
  frameless?: boolean;
  /** A small text in the corner. */
  badge?: string;
  /**
   * Only the tooltip goes away; screen readers still get the label.
   */
  hidesTooltip?: boolean;
  tooltipPosition?: TooltipProps['position'];
  'aria-expanded'?: boolean;
  'aria-pressed'?: boolean;
  onPress?(): void;
  /**
   * Reports the circle, while style goes to the view around it.
   */
  onLayout?(event: LayoutChangeEvent): void;
  style?: StyleProp<ViewStyle>;
}

/** A round button of the player. */
export function PlayerButton({
  icon,
  label,
  shortcut,
  size = 'medium',
  frameless = false,
  badge,
  hidesTooltip = false,
  tooltipPosition,
  style,
  ...button
}: PlayerButtonProps) {
  const [isHovered, setHovered] = useState(false);
  const [isPressed, setPressed] = useState(false);
  const [iconSize, space] = sizes[size];
  // A small button on the web is 20 + 2 * 12 = 44 points wide, and elsewhere 24 + 2 * 12 = 48.
  const diameter = iconSize + 2 * space;

  // Pressed is checked last, so it wins over hover, which is normally still true during a mouse
  // press.
  let scale = isHovered ? HOVER_SCALE : 1;
  if (isPressed) scale = ACTIVE_SCALE;
  let background: string = isHovered ? '#ffffff33' : 'transparent';
  if (isPressed) background = '#ffffff26';

  // The caller's props are spread before the hover and press handlers, so they can't replace them.
  // The scale is a transform, so neighbours don't move. The icon is hidden from screen readers,
  // because the label already names the button.
  return (
    <View style={style}>
      <Tooltip
        label={hidesTooltip ? '' : label + (shortcut ? ` (${shortcut})` : '')}
        position={tooltipPosition}
        offsetY={KitSpacing.xs}
        keepTooltipInside>
        <Pressable
          role="button"
          aria-label={label}
          {...button}
          onHoverIn={() => setHovered(true)}
          onHoverOut={() => setHovered(false)}
          onPressIn={() => setPressed(true)}
          onPressOut={() => setPressed(false)}
          style={[
            styles.circle,
            { width: diameter, height: diameter, transform: [{ scale }] },
            { backgroundColor: frameless ? background : KitColors.N0 },
          ]}>
          <View aria-hidden style={isPressed && !frameless && styles.pressed}>
            <KitIcon
              name={icon}
              size={iconSize}
              color={frameless ? KitColors.N0 : KitColors.N1000}
            />
          </View>
          {badge ? (
            <KitBadge
              size="xs"
              text={badge}
              textStyle={{ fontWeight: '800' }}
              style={styles.badge}
            />
          ) : null}
        </Pressable>
      </Tooltip>
    </View>
  );
}

/**
 * The badge is positioned absolutely, so the icon stays centred.
 */
const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', borderRadius: KitRadius.full },
  pressed: { opacity: 0.8 },
  badge: { position: 'absolute', top: KitSpacing.xs, right: KitSpacing.xs },
});
