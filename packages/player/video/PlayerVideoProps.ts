import type { Ref } from 'react';

import type { MediaType } from '../KitPlayerProps';

export interface QualityLevel {
  /** -1 lets the player choose. */
  level: number;
  label: string;
}

export interface SubtitleTrack {
  name: string;
  /** Language code. */
  lang: string;
}

/** The operations of the video element. All times are in seconds. */
export interface PlayerVideoHandle {
  play(): void;
  pause(): void;
  /** Whether the phone has paused the media although it should play, as during a call. */
  isInterrupted(): boolean;
  /** Does nothing until the media has loaded. */
  seekTo(seconds: number): void;
  /** The newest position that can be played: the live edge of a stream. */
  getLatestSeekableTime(): number;
  seekToLatestBuffer(): void;
  /** The end of the buffered media. */
  getSecondsLoaded(): number;
  /** -1 until the media has loaded. */
  getCurrentTimeInSeconds(): number;
  /** 0 until the media has loaded. */
  getTotalDuration(): number;
  /** From 0 to 1. */
  getVolume(): number;
  setVolume(volume: number): void;
  setMute(isMuted: boolean): void;
  /** Empty if there is nothing to choose from. */
  getQualityLevels(): QualityLevel[];
  /** -1 while the player chooses. */
  getCurrentQualityLevel(): number;
  /** The label of the quality that plays now. */
  getCurrentQualityLabel(): string;
  selectQualityLevel(level: number): void;
  isAutoQualityEnabled(): boolean;
  getSubtitleTracks(): SubtitleTrack[];
  /** -1 turns subtitles off. */
  selectSubtitleTrack(index: number): void;
  hasFullScreenSupport(): boolean;
  /** Makes only the video fullscreen, with the browser's own controls: iPhones allow no more. */
  presentFullscreenPlayer(): void;
  dismissFullscreenPlayer(): void;
  /** Loads the media again, after an error. */
  reload(): void;
}

export interface PlayerVideoProps {
  ref?: Ref<PlayerVideoHandle>;
  /** Without it, nothing is loaded. */
  uri?: string;
  /** More fields for the phone's video source. */
  extraSource?: Record<string, unknown>;
  mediaType?: MediaType;
  playing?: boolean;
  playbackRate?: number;
  muted?: boolean;
  onLoadStart?(): void;
  onBufferStart?(): void;
  onBufferEnd?(): void;
  /** The media has loaded. */
  onReady?(media: { duration: number }): void;
  onDurationChange?(seconds: number): void;
  onLiveDetected?(isLive: boolean): void;
  onProgress?(progress: { currentSeconds: number; loadedSeconds: number }): void;
  onPlay?(): void;
  onPause?(): void;
  onSeeking?(): void;
  onSeeked?(seconds: number): void;
  onEnd?(): void;
  /** The subtitles at the current position. */
  onSubtitles?(text: string): void;
  /** The video alone became fullscreen, see `presentFullscreenPlayer`. */
  onNativeFullscreen?(isFullscreen: boolean): void;
  onError?(error: PlaybackError): void;
}

export interface PlaybackError {
  /** "refused": the browser wants a press first. "failed": the media can't be played. */
  kind: 'refused' | 'failed';
  message: string;
}
