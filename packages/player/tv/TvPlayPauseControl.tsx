import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { findNodeHandle, Platform, Pressable, StyleSheet } from 'react-native';

import { KitIcon } from '~/kit/KitComponents';
import { KitColors, KitRadius } from '~/kit/tokens';

import type { PlayerControlFlags } from '../KitPlayerProps';

const iconSize = 24;
const diameter = 54;

interface TvPlayPauseControlProps {
  isPlaying: boolean;
  /** Directions in which the remote can't move the focus away. */
  trapFocusDirections?: PlayerControlFlags['playButtonTrapFocusDirections'];
  onPress(): void;
  onFocus(): void;
  onBlur(): void;
}

const nextFocus = {
  up: 'nextFocusUp',
  down: 'nextFocusDown',
  left: 'nextFocusLeft',
  right: 'nextFocusRight',
} as const;

/** The play button of a television. It is white while the remote's focus is on it. */
export function TvPlayPauseControl({
  isPlaying,
  trapFocusDirections = [],
  ...button
}: TvPlayPauseControlProps) {
  const { t } = useTranslation('common');
  const [isFocused, setFocused] = useState(false);
  const [ownId, setOwnId] = useState<number>();
  const trap = Object.fromEntries(trapFocusDirections.map(name => [nextFocus[name], ownId]));

  const change = (willFocus: boolean) => () => {
    setFocused(willFocus);
    (willFocus ? button.onFocus : button.onBlur)();
  };
  return (
    <Pressable
      ref={view => {
        if (Platform.OS !== 'web') setOwnId(findNodeHandle(view) ?? undefined);
      }}
      role="button"
      aria-label={isPlaying ? t('pause') : t('play')}
      {...{ hasTVPreferredFocus: true, ...trap }}
      onPress={button.onPress}
      onFocus={change(true)}
      onBlur={change(false)}
      style={({ pressed }) => [
        styles.circle,
        isFocused && styles.focused,
        pressed && styles.pressed,
      ]}>
      <KitIcon
        name={isPlaying ? 'pause' : 'play'}
        size={iconSize}
        color={isFocused ? KitColors.N1000 : KitColors.N0}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  circle: {
    width: diameter,
    height: diameter,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
  },
  focused: { backgroundColor: '#ffffffe6' },
  pressed: { backgroundColor: '#ffffff59' },
});
