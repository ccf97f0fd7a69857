import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { Branding } from '~/kit/ShellData';

export type MediaType = 'video' | 'audio';

export type BroadcastStatus = 'scheduled' | 'live' | 'ended' | 'on-demand' | 'never-happened';

/** Whether a live stream is running or still to come. */
export const isPlannedOrLive = (status?: string) => status === 'scheduled' || status === 'live';

/** What `KitPlayer` plays. */
export interface KitPlayerData {
  /** The app that gets the analytics. Without it, there is no button to give. */
  appKey?: string;
  mediaItemShortCode?: string;
  /** Title and subtitle are shown only with `featureInfo`. */
  title?: string;
  subtitle?: string;
  /** One URL, or one for the video and one for the audio. With both, people can switch. */
  url?: string | Partial<Record<MediaType, string>>;
  /** Shown while the audio plays. `url` is a finished address, not a template. */
  audioArtwork?: { url?: string; color?: string };
  /** Start of the broadcast (ISO 8601). Without a time zone it is in UTC. */
  broadcastStartAt?: string;
  broadcastStatus?: BroadcastStatus;
  /** The app's custom path, for the short link. */
  customPath?: string;
  /** More fields for the phone's video source, such as `headers`. */
  extraSource?: Record<string, unknown>;
}

/** Shown until playback starts for the first time. */
export interface PrePlayPosterData {
  /** URL template. */
  url?: string;
  color?: string;
  /** How far the user has played the item. */
  progressMs?: number;
  durationMs?: number;
}

/** Turns controls on or off. The defaults depend on the platform and on the state of playback. */
export interface PlayerControlFlags {
  backgroundType: 'solid' | 'gradient';
  basicInfo: boolean;
  dismiss: boolean;
  fullscreen: boolean;
  hotkeys: boolean;
  playPause: boolean;
  skipBackward: boolean;
  skipForward: boolean;
  timeline: boolean;
  volume: boolean;
  settings: boolean;
  /** A live stream shows only "Live" and the fullscreen button at the bottom. */
  legacyLiveChat: boolean;
  // television
  actionIndicator: boolean;
  centeredPlayPause: boolean;
  liveStatus: boolean;
  /** Directions in which the focus can't leave the play button. */
  playButtonTrapFocusDirections: ('up' | 'down' | 'left' | 'right')[];
}

export interface KitPlayerProps {
  data: KitPlayerData;
  ref?: Ref<KitPlayerRefHandle>;
  /** Starts playback without the poster. If the browser blocks this, the play button shows. */
  autoPlay?: boolean;
  branding?: Branding;
  controlOverrides?: Partial<PlayerControlFlags>;
  /** "tv" shows the controls for televisions. On a television this is the default. */
  controlType?: 'default' | 'tv';
  /** Fills the parent. By default the aspect ratio is 16:9. */
  isFullHeight?: boolean;
  isLive?: boolean;
  featureInfo?: boolean;
  /** Shows a button to give, if the app's settings allow it. */
  featureGiving?: boolean;
  featureShareable?: boolean;
  /** URL template of a logo that is shown while the controls are hidden. */
  logoWatermark?: string;
  /** What to play first if there is a video and an audio. */
  mediaType?: MediaType;
  mute?: boolean;
  prePlayPoster?: PrePlayPosterData;
  /** In seconds. The player offers to resume there. */
  previousTimestamp?: number;
  /** In seconds. The player seeks there whenever the value changes, except to 0. */
  seekToTimestamp?: number;
  style?: StyleProp<ViewStyle>;
  /** Adds a button that closes the player. Only on phones. */
  onDismiss?(): void;
  onFullscreen?(isFullscreen: boolean): void;
  /** Neither `onPause` nor `onPlay` is called while the user seeks. */
  onPause?(): void;
  onPlay?(): void;
  /** Called when the user presses play on the poster. The poster stays, and nothing plays. */
  onPlayOverride?(): void;
  /** Called about four times a second while playing. Don't set state here. */
  onProgress?(seconds: number): void;
  onSeekEnd?(): void;
}

export interface PlayerState {
  areControlsVisible: boolean;
  focusedControl: string;
  /** In seconds; -1 until it is known. */
  currentTime: number;
  isPlaying: boolean;
  isFastSeeking: boolean;
  fastSeekingDirection: 'forward' | 'backward';
  isFullscreen: boolean;
  /** In seconds; 0 until the media has loaded. */
  totalDuration: number;
  isPrePlayPosterVisible: boolean;
  /** False until the media has really played, for example while the browser refuses to start it. */
  hasPlayed: boolean;
}

/** Operations of the player. Those of the controls do nothing during the countdown. */
export interface KitPlayerRefHandle {
  play(): void;
  pause(): void;
  togglePlay(): void;
  toggleControls(options?: { forceTo?: boolean }): void;
  skipForward(): void;
  skipBackward(): void;
  fastSeekForward(): void;
  fastSeekBackward(): void;
  incrementFastSeeking(): void;
  stopFastSeeking(): void;
  toggleFullscreen(): void;
  enterFullscreen(): void;
  exitFullscreen(): void;
  /** Seeks without a loader and without analytics. */
  videoSeekTo(seconds: number): void;
  /** Undefined during the countdown to a broadcast. */
  getPlayerState(): PlayerState | undefined;
}
