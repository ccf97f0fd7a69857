import type { Ref, RefObject } from 'react';

import type { AnalyticsFormat, PlayerEvent } from '../analytics/playerAnalytics';
import type { KitPlayerProps, MediaType, PlayerControlFlags } from '../KitPlayerProps';
import type { PlayerVideoHandle } from '../video/PlayerVideoProps';

/** The operations of a control set. */
export interface PlayerControlsRefHandle {
  toggleControls(options?: { forceTo?: boolean }): void;
  skipForward(): void;
  skipBackward(): void;
  fastSeekForward(): void;
  fastSeekBackward(): void;
  incrementFastSeeking(): void;
  stopFastSeeking(): void;
  getAreControlsVisible(): boolean;
  getIsFastSeeking(): boolean;
  getFastSeekingDirection(): 'forward' | 'backward';
  /** Only televisions have a focused control. */
  getFocusedControl(): string;
}

export interface PlayerTimelineRefHandle {
  /** Shows the position of the video at once, for example after a seek. */
  updateTime(): void;
  /** Shows where a fast seek has come to, in seconds. */
  fastSeekUpdate(seconds: number): void;
}

export type PlayerAction = 'play' | 'pause' | 'skip-forward' | 'skip-backward';

/** Only televisions have it. */
export interface ActionIndicatorHandle {
  showAction(name: PlayerAction): void;
}

/** What the player passes to its control set. Times are in seconds. */
export interface PlayerControlsProps extends Pick<
  KitPlayerProps,
  | 'branding'
  | 'data'
  | 'featureGiving'
  | 'featureInfo'
  | 'featureShareable'
  | 'logoWatermark'
  | 'mute'
  | 'onDismiss'
> {
  ref: Ref<PlayerControlsRefHandle>;
  playerVideoRef: RefObject<PlayerVideoHandle | null>;
  playerTimelineRef: RefObject<PlayerTimelineRefHandle | null>;
  playerPromptRef: RefObject<{ update(): void } | null>;
  actionIndicatorRef: RefObject<ActionIndicatorHandle | null>;
  controlOverrides: Partial<PlayerControlFlags>;
  playId?: string;
  analyticsFormat: AnalyticsFormat;
  playerContainerDimensions: { width: number; height: number };
  hasAudio: boolean;
  hasVideo: boolean;
  /** What plays now. */
  mediaType: MediaType;
  mediaUrl?: string;
  /** The speed, such as 1.5. */
  playbackRate: number;
  isFullscreen: boolean;
  /** False in an iframe whose page forbids it. */
  canFillScreen: boolean;
  isLive: boolean;
  isLoading: boolean;
  isPlayerReady: boolean;
  isPlaying: boolean;
  isPrePlayPosterShowing: boolean;
  /** The media couldn't be loaded. Play tries again. */
  hasFailed: boolean;
  previousTimestamp: number;
  /** The subtitles at the current position. */
  subtitleText: string;
  /** Of a live stream: its live edge. 0 until it is known. */
  totalDurationSeconds: number;
  sendEvent(event: PlayerEvent, data?: string): void;
  onChangeMediaType(type: MediaType): void;
  onPlaybackSpeedChange(rate: number): void;
  /** Called before every seek. */
  onSeekStart(): void;
  onSeekTo(target: number | ((current: number) => number)): void;
  onFastSeekStart(): void;
  onFastSeekEnd(): void;
  onToggleFullscreen(): void;
  onTogglePlay(): void;
}
