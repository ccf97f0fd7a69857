/*
 * Builds the handle through which a screen controls the player and reads its state. Playback and
 * seeking go to functions of the player, and the other operations go to the controls or the
 * fullscreen part through their refs. Those refs are read at the time of the call, so an operation
 * does nothing while its part isn't mounted.
 */
import { type Ref, type RefObject, useImperativeHandle } from 'react';

import type { PlayerControlsRefHandle } from './controls/PlayerControlsProps';
import type { PlayerFullscreenHandle } from './fullscreen/PlayerFullscreen';
import type { KitPlayerRefHandle } from './KitPlayerProps';
import type { PlayerVideoHandle } from './video/PlayerVideoProps';

interface PlayerParts {
  /** Null during the countdown to a broadcast. */
  controls: RefObject<PlayerControlsRefHandle | null>;
  fullscreen: RefObject<PlayerFullscreenHandle | null>;
  video: RefObject<PlayerVideoHandle | null>;
  isPlaying: boolean;
  isPosterShowing: boolean;
  hasPlayed: boolean;
  totalDurationSeconds: number;
  /**
   * `play` and `pause` force a state, while `togglePlay` passes no options.
   */
  togglePlay(options?: { forceTo?: boolean }): void;
  seekVideo(seconds: number): void;
}

/** Offers the operations of the player to the screen that shows it. */
export function useSetupKitPlayerRefHandle(
  ref: Ref<KitPlayerRefHandle> | undefined,
  { controls, fullscreen, video, togglePlay, ...state }: PlayerParts,
) {
  // Without a dependency list, the handle is renewed on each render, so `getPlayerState` returns
  // the current values of `state`.
  useImperativeHandle(ref, () => ({
    play: () => togglePlay({ forceTo: true }),
    pause: () => togglePlay({ forceTo: false }),
    // The wrapper drops arguments, so a press event can't end up as the options.
    togglePlay: () => togglePlay(),
    toggleControls: options => controls.current?.toggleControls(options),
    skipForward: () => controls.current?.skipForward(),
    skipBackward: () => controls.current?.skipBackward(),
    fastSeekForward: () => controls.current?.fastSeekForward(),
    fastSeekBackward: () => controls.current?.fastSeekBackward(),
    incrementFastSeeking: () => controls.current?.incrementFastSeeking(),
    stopFastSeeking: () => controls.current?.stopFastSeeking(),
    toggleFullscreen: () => fullscreen.current?.toggleFullscreen(),
    enterFullscreen: () => fullscreen.current?.enterFullscreen(),
    exitFullscreen: () => fullscreen.current?.exitFullscreen(),
    videoSeekTo: state.seekVideo,
    // Gives undefined unless both the controls and the fullscreen part are mounted, so callers
    // must expect that during a countdown. A missing video only makes `currentTime` -1; a real
    // position of 0 stays 0.
    getPlayerState() {
      if (!controls.current || !fullscreen.current) return undefined;
      return {
        areControlsVisible: controls.current.getAreControlsVisible(),
        focusedControl: controls.current.getFocusedControl(),
        currentTime: video.current?.getCurrentTimeInSeconds() ?? -1,
        isPlaying: state.isPlaying,
        isFastSeeking: controls.current.getIsFastSeeking(),
        fastSeekingDirection: controls.current.getFastSeekingDirection(),
        isFullscreen: fullscreen.current.getIsFullscreen(),
        totalDuration: state.totalDurationSeconds,
        isPrePlayPosterVisible: state.isPosterShowing,
        hasPlayed: state.hasPlayed,
      };
    },
  }));
}
