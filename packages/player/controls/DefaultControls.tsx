/*
 * Puts flags, control state, subtitles and layout together once and hands them to the top, centre
 * and bottom parts, so that these agree with each other. Pointer moves, keys and presses on the
 * bare area work mainly through the same controls object. The name of the open popup is held here,
 * because the parts, the pointer handling and the control state depend on it. On the web the outer
 * view also takes the keyboard focus, so shortcuts keep working when no button has it.
 */
import { type ComponentRef, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type PointerEvent, Pressable, StyleSheet, View, type ViewProps } from 'react-native';

import { AnimatedShow } from '~/kit/animation/AnimatedShow';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { hostPlatform } from '~/kit/host';
import { KitLoader } from '~/kit/KitComponents';
import { GetSizeClassV2, SizeClassV2 } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { checkIfColorWithinAcceptableThreshold, hexToRGBA } from '~/kit/utilities/colors';

import { PlayerPromptLayer } from '../prompt/PlayerPromptLayer';
import { asksToResume } from './asksToResume';
import { BottomControls } from './BottomControls';
import { CentreControls } from './CentreControls';
import { getControlFlags } from './controlFlags';
import type { ControlsRegion, PlayerPopup } from './ControlsRegion';
import { LogoWatermark } from './LogoWatermark';
import type { PlayerControlsProps } from './PlayerControlsProps';
import { useSubtitles } from './settings/useSubtitles';
import { runShortcut } from './shortcuts';
import { SubtitleText } from './SubtitleText';
import { ControlsBackground } from './texts';
import { TopControls } from './TopControls';
import { usePlayerControls } from './usePlayerControls';

const isWeb = hostPlatform === 'web';

/** The controls for the mouse, fingers and the keyboard. */
export function DefaultControls(player: PlayerControlsProps) {
  const { t } = useTranslation('common');
  const area = useRef<ComponentRef<typeof View>>(null);
  // One name instead of a flag for each popup, so two can't be open at once.
  const [openPopup, setOpenPopup] = useState<PlayerPopup>();
  const { data, isLoading, isPlaying, isPrePlayPosterShowing: isPosterShowing } = player;
  // the error message needs their place. Only they have a button to leave fullscreen
  const hasBottomControls = !isPosterShowing && (!player.hasFailed || player.isFullscreen);
  useOnChange(hasBottomControls, () => setOpenPopup(undefined)); // their popups close with them
  const { playerPromptRef, playerVideoRef } = player;
  const flags = getControlFlags(player);
  const controls = usePlayerControls(player, {
    hasVolume: Boolean(flags.volume),
    isPopupOpen: openPopup !== undefined,
  });
  // Needs the controls, so it comes after them.
  const subtitles = useSubtitles(player, controls);
  const { areControlsVisible, hideControls, showControls } = controls;

  /** Takes the focus from the control that has it, but leaves it in the player, for the shortcuts. */
  function leaveControl() {
    // On the web the ref of a View holds its DOM element. Both callers run only there.
    const element = area.current as unknown as HTMLElement;
    // If the focus is elsewhere on the page it stays there. Without preventScroll the page could
    // jump to the player.
    if (element.contains(document.activeElement)) element.focus({ preventScroll: true });
  }
  // An effect event, so that the effect below depends on the visibility alone.
  const leaveHiddenControl = useEffectEvent(leaveControl);
  useEffect(() => {
    if (isWeb && !areControlsVisible) leaveHiddenControl();
  }, [areControlsVisible]);

  const sizeClass = GetSizeClassV2(player.playerContainerDimensions.width);
  // The width flags include each other: a player 300 points wide is compact, narrow and tiny at
  // once.
  const region: ControlsRegion = {
    player,
    controls,
    flags,
    openPopup,
    layout: {
      isCompact: sizeClass <= SizeClassV2.XS,
      isNarrow: sizeClass < SizeClassV2.XS,
      isTiny: sizeClass === SizeClassV2.XXXS,
      color: getVisibleColor(player.branding?.brandColor),
    },
    // A popup may only close itself. If settings opens while volume is open, the name becomes
    // "settings", and a late close from volume finds another name and changes nothing. The updater
    // form matters here, because both calls can come before the next render.
    onOpenPopup: name => isOpen =>
      setOpenPopup(last => (isOpen ? name : last === name ? undefined : last)),
  };
  const inset = region.layout.isCompact ? KitSpacing.l : KitSpacing.xl;

  // Spread on the view only on the web. A tabIndex of 0 lets the area take the focus, which
  // leaveControl relies on.
  const webEvents = {
    tabIndex: 0,
    role: 'group',
    'aria-label': data.title || t('media'),
    // Touches are left out here; they show or hide the controls through the Pressable that covers
    // the area.
    onPointerMove: event => isMouse(event) && showControls(),
    // otherwise the space bar would press the same button again
    onPointerUp: event => isMouse(event) && leaveControl(),
    // The controls stay while the video is paused or loading, or while a popup is open, since the
    // pointer may leave the area on its way to it.
    onPointerLeave(event) {
      if (isMouse(event) && isPlaying && !isLoading && !openPopup) hideControls();
    },
    onKeyDown(event) {
      const pressed = event as unknown as KeyboardEvent;
      if (pressed.key === 'Tab') showControls(); // now, or the focus would skip them
      // No shortcuts while the poster covers the player.
      if (flags.hotkeys && !isPosterShowing) runShortcut(pressed, { controls, player, subtitles });
    },
    // When Tab moves the focus into the player from outside, the key goes down on the previous
    // element and only its release arrives here.
    onKeyUp(event) {
      if (event.nativeEvent.key === 'Tab') showControls();
    },
  } satisfies ViewProps & { onKeyDown: unknown };

  // Later siblings lie on top. The Pressable comes first, so it gets just the presses that no
  // control takes, and it is hidden from Tab and screen readers. The prompt layer is outside the
  // area, so its keys and pointer events don't bubble to the handlers above.
  return (
    <>
      <View
        ref={area}
        {...(isWeb && webEvents)}
        style={[styles.cover, styles.area, isWeb && !areControlsVisible && styles.noCursor]}>
        <Pressable
          tabIndex={-1}
          accessible={false}
          onPress={controls.handleContainerPress}
          style={styles.cover}
        />
        {!areControlsVisible && !isPosterShowing && <LogoWatermark url={player.logoWatermark} />}
        <AnimatedShow
          show={areControlsVisible}
          keepElementSize
          style={[styles.cover, styles.passesTouches]}>
          {!isPosterShowing && (
            <View style={[styles.cover, styles.untouchable]}>
              <ControlsBackground type={flags.backgroundType} />
            </View>
          )}
          <View style={[styles.passesTouches, styles.cover, { margin: inset }]}>
            <TopControls {...region} />
            <CentreControls {...region} />
            {hasBottomControls && <BottomControls {...region} subtitles={subtitles} />}
          </View>
        </AnimatedShow>
        <SubtitleText {...region} />
        {isLoading && !asksToResume(player) && (
          <View style={[styles.cover, styles.middle, styles.untouchable]}>
            <KitLoader white small={region.layout.isNarrow} />
          </View>
        )}
      </View>
      {data.appKey && data.mediaItemShortCode && !isPosterShowing ? (
        <PlayerPromptLayer
          ref={playerPromptRef}
          appKey={data.appKey}
          mediaItemShortCode={data.mediaItemShortCode}
          isPlaying={isPlaying}
          playerVideoRef={playerVideoRef}
        />
      ) : null}
    </>
  );
}

/**
 * False for fingers and pens.
 */
const isMouse = ({ nativeEvent }: PointerEvent) => nativeEvent.pointerType === 'mouse';

/** The brand colour, or white if it is too dark for the player. */
function getVisibleColor(brandColor?: string) {
  if (!brandColor) return KitColors.N0;
  const [r, g, b] = hexToRGBA(brandColor);
  // The check gets no alpha, and an accepted colour is returned as it was given.
  return checkIfColorWithinAcceptableThreshold({ r, g, b }) ? brandColor : KitColors.N0;
}

/**
 * With box-none a view lets presses through but its children still get them; with none the
 * children don't either. The casts get web values past the style types of React Native.
 */
const styles = StyleSheet.create({
  cover: StyleSheet.absoluteFill,
  // needs no focus outline: the controls appear when it gets the keyboard focus
  area: { outlineStyle: 'none' } as object,
  noCursor: { cursor: 'none' } as object,
  passesTouches: { pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  middle: { alignItems: 'center', justifyContent: 'center' },
});
