/*
 * Draws the mute button and, while the pointer is over it, a vertical slider in a popup. It holds
 * no volume of its own: the volume, the mute and the open state come in as props, and changes go
 * back through the callbacks. The one thing it keeps is the timer that delays the opening. While
 * muted the slider stands at 0, although the real volume is kept.
 */
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { Hoverable } from '~/kit/touch/Hoverable';

import { PlayerButton } from '../PlayerButton';
import { noScrolling, sliderHandlers } from '../sliderHandlers';

interface VolumeControlProps {
  /** From 0 to 1. */
  volume: number;
  isMuted: boolean;
  onUpdateVolume(volume: number): void;
  onUpdateMute(isMuted: boolean): void;
  /** Whether the slider shows. */
  isOpen: boolean;
  /**
   * The parent owns the open state, so the slider appears only once it passes isOpen back as true.
   */
  onOpen(isOpen: boolean): void;
  /** The slider waits this long for the mouse, which may only be on its way to a menu. In milliseconds. */
  openDelay: number;
  sliderHeight: number;
  sliderColor: string;
}

/** A button that mutes, with a slider above it while the mouse is there. */
export function VolumeControl({
  volume,
  isMuted,
  onUpdateVolume,
  onUpdateMute,
  isOpen,
  onOpen,
  openDelay,
  sliderHeight,
  sliderColor,
}: VolumeControlProps) {
  const { t } = useTranslation('media');
  // Exactly 0.5 still counts as partial.
  const icon = volume > 0.5 ? 'volume' : 'volume-partial';
  const opening = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this a pending timer would call onOpen after the control is gone.
  useEffect(() => () => clearTimeout(opening.current), []);

  function handleHoverIn() {
    // The third argument of setTimeout is passed on, so the timer calls onOpen(true). A delay of 0
    // opens at once, without a timer.
    if (openDelay) opening.current = setTimeout(onOpen, openDelay, true);
    else onOpen(true);
  }
  function handleHoverOut() {
    // Leaving before the delay is over must cancel the opening, or the slider would open with no
    // mouse there to close it.
    clearTimeout(opening.current);
    onOpen(false);
  }
  return (
    <Hoverable onHoverIn={handleHoverIn} onHoverOut={handleHoverOut}>
      <View>
        <PlayerButton
          icon={isMuted ? 'mute' : icon}
          label={t('mute')}
          size="small"
          frameless
          hidesTooltip
          aria-pressed={isMuted}
          onPress={() => onUpdateMute(!isMuted)}
        />
        {isOpen && (
          <View style={styles.popup}>
            <VolumeSlider
              volume={isMuted ? 0 : volume}
              height={sliderHeight}
              color={sliderColor}
              onChange={value => {
                // Mute goes first. handleMutechange in usePlayerControls raises a volume of 0 to
                // 0.5 when it unmutes, so with the calls swapped, a drag from 0 to 0.3 would end
                // at 0.5. Dragging to 0 mutes.
                onUpdateMute(value === 0);
                onUpdateVolume(value);
              }}
            />
          </View>
        )}
      </View>
    </Hoverable>
  );
}

interface VolumeSliderProps {
  volume: number;
  height: number;
  color: string;
  onChange(volume: number): void;
}

function VolumeSlider({ volume, height, color, onChange }: VolumeSliderProps) {
  const { t } = useTranslation('media');
  // Used both as the height of the coloured part and as the bottom of the knob, so 0.3 puts both
  // at "30%". The knob's negative margin of half its height centres it on that point.
  const level = `${volume * 100}%` as const;
  return (
    <View
      {...sliderHandlers({ isVertical: true, onDrag: onChange })}
      role="slider"
      aria-label={t('volume')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(volume * 100)}
      style={[styles.slider, noScrolling, { height }]}>
      <View style={styles.track} />
      <View style={[styles.track, { height: level, backgroundColor: color }]} />
      <View style={[styles.knob, { bottom: level }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  // the padding fills the gap to the button, so that the popup stays open while the mouse moves up
  popup: {
    position: 'absolute',
    zIndex: 3,
    right: 2,
    bottom: 44,
    paddingVertical: KitSpacing.l,
    borderRadius: KitRadius.xl,
    backgroundColor: '#000000cc',
  },
  slider: { width: 40, alignItems: 'center', cursor: 'pointer' },
  track: {
    position: 'absolute',
    bottom: 0,
    width: KitSpacing.xs,
    height: '100%',
    borderRadius: KitRadius.s,
    backgroundColor: '#ffffff66',
  },
  knob: {
    position: 'absolute',
    width: KitSpacing.l,
    height: KitSpacing.l,
    marginBottom: -KitSpacing.l / 2,
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N0,
  },
});
