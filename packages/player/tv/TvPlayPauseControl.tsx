/*
 * Draws a round button that plays or pauses, with a tooltip and a colour for hover, focus and
 * press. It asks for the focus when it appears. Focus events update its own colour first and then
 * go to the parent. To hold the focus in given directions, it names itself as the next element
 * there, which needs its native id from the ref.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { findNodeHandle, Platform, Pressable, StyleSheet } from 'react-native';

import { KitIcon } from '~/kit/KitComponents';
import { Tooltip } from '~/kit/overlays/Tooltip';
import { KitColors, KitRadius } from '~/kit/tokens';

import type { PlayerControlFlags } from '../KitPlayerProps';

/** The icon, and the space around it from side to side. */
const sizes = { small: [12, 18], medium: [20, 24], large: [24, 30] };

interface TvPlayPauseControlProps {
  isPlaying: boolean;
  /** Our player has the large one. The others are for other projects. */
  size?: keyof typeof sizes;
  /** Directions in which the remote can't move the focus away. */
  trapFocusDirections?: PlayerControlFlags['playButtonTrapFocusDirections'];
  onPress(): void;
  onFocus(): void;
  onBlur(): void;
}

/**
 * The prop of `Pressable` that names the next element to focus in each direction.
 */
const nextFocus = {
  up: 'nextFocusUp',
  down: 'nextFocusDown',
  left: 'nextFocusLeft',
  right: 'nextFocusRight',
} as const;

/** The play button of a television. It is white while the remote's focus is on it. */
export function TvPlayPauseControl({
  isPlaying,
  size = 'large',
  trapFocusDirections = [],
  ...button
}: TvPlayPauseControlProps) {
  const { t } = useTranslation('common');
  const label = isPlaying ? t('pause') : t('play');
  const [iconSize, space] = sizes[size];
  // The large size gives 24 + 30 = 54, which leaves 15 on each side of the icon. The tooltip's
  // offset is that same half of the space.
  const diameter = iconSize + space;
  const [isFocused, setFocused] = useState(false);
  const [isHovered, setHovered] = useState(false);
  // Kept as state and not as a ref, because the id is known only after the view exists and another
  // render must then put it into `trap`.
  const [ownId, setOwnId] = useState<number>();
  // With the directions `up` and `left` and the id 7, this gives `{ nextFocusUp: 7, nextFocusLeft:
  // 7 }`. Until the id is known, the values are undefined and hold nothing.
  const trap = Object.fromEntries(trapFocusDirections.map(name => [nextFocus[name], ownId]));

  const change = (willFocus: boolean) => () => {
    setFocused(willFocus);
    (willFocus ? button.onFocus : button.onBlur)();
  };
  return (
    <Tooltip label={label} offsetY={space / 2}>
      <Pressable
        ref={view => {
          // Node handles belong to native platforms, so on the web the id stays undefined.
          if (Platform.OS !== 'web') setOwnId(findNodeHandle(view) ?? undefined);
        }}
        role="button"
        aria-label={label}
        hasTVPreferredFocus
        {...trap}
        onPress={button.onPress}
        onFocus={change(true)}
        onBlur={change(false)}
        onHoverIn={() => setHovered(true)}
        onHoverOut={() => setHovered(false)}
        style={({ pressed }) => [
          styles.circle,
          { width: diameter, height: diameter },
          isHovered && styles.hovered,
          isFocused && styles.focused,
          pressed && styles.pressed,
        ]}>
        <KitIcon
          name={isPlaying ? 'pause' : 'play'}
          size={iconSize}
          color={isFocused ? KitColors.N1000 : KitColors.N0}
        />
      </Pressable>
    </Tooltip>
  );
}

/**
 * The button applies these in the order hovered, focused, pressed, and the last one that holds
 * sets the background.
 */
const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
  },
  hovered: { backgroundColor: '#ffffff33' },
  focused: { backgroundColor: '#ffffffe6' },
  pressed: { backgroundColor: '#ffffff59' },
});
