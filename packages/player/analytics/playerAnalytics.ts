import debug from 'debug';

import { getUserInstallId } from '~/kit/NativeHelpers';
import { AnalyticsService } from '~/service/AnalyticsService';

const log = debug('umo:KitPlayer:analytics');

/** What happens during playback, as the analytics service names it. Other projects send some of these. */
export const PlayerEvents = {
  downloadAudio: 'download-audio',
  downloadVideo: 'download-video',
  ended: 'ended',
  fullscreenEnter: 'fullscreen-enter',
  fullscreenExit: 'fullscreen-exit',
  pause: 'pause',
  play: 'play',
  promptClick: 'prompt-click',
  promptShow: 'prompt-show',
  replay: 'replay',
  resumePlay: 'resume-play',
  seeked: 'seeked',
  skipBackward: 'skip-backward',
  skipForward: 'skip-forward',
  startMedia: 'start-media',
  startOver: 'start-over',
  switchToAudio: 'switch-to-audio',
  switchToVideo: 'switch-to-video',
  mute: 'mute',
  unmute: 'unmute',
  subtitlesDisabled: 'subtitles-disabled',
  subtitlesEnabled: 'subtitles-enabled',
  playbackSpeedUpdate: 'playback-speed-update',
  adaptiveBitrateChange: 'adaptive-bitrate-change',
  give: 'give',
  share: 'share',
} as const;

export type PlayerEvent = (typeof PlayerEvents)[keyof typeof PlayerEvents];

/** "video" or "audio", with "live_" in front for a live stream. */
export type AnalyticsFormat = `${'live_' | ''}${'video' | 'audio'}`;

interface Play {
  appKey?: string;
  /** All records of one player have the same id. */
  playId?: string;
  format: AnalyticsFormat;
}

/** Sends a record, unless one of the `required` fields is empty. */
function send(type: string, required: string[], { appKey = '', ...data }: Record<string, any>) {
  const record: Record<string, unknown> = { appKey, ...data };
  if (required.every(name => record[name])) void AnalyticsService.sendEvent({ type, appKey, data });
  else log(`${type}: insufficient data`, record);
}

/** Records that somebody plays an item. `tovId` is its short code. */
export const sendPlays = (play: Play & { tovId?: string; url?: string }) =>
  send('plays', ['playId', 'appKey', 'url', 'format'], play);

interface PlayEvent extends Play {
  event: PlayerEvent;
  /** In seconds. */
  position?: number;
  /** A detail of some events, such as the chosen speed. */
  data?: string;
}

export const sendPlayEvent = ({ position = -1, ...event }: PlayEvent) =>
  send('play-events', ['playId', 'appKey', 'event'], { ...event, position });

/** Seconds in a segment. */
export const segmentLength = 30;

/** Records which parts of an item were played: the numbers of the segments, in the order of playing. */
export const sendPlayPositions = (positions: Play & { segmentLog: number[] }) =>
  send('play-positions', ['playId', 'appKey', 'segmentLog'], {
    ...positions,
    segmentLength: segmentLength * 1000,
  });

/** Creates a play id from the shell's installation id. Undefined if there is no shell. */
export const getPlayId = () =>
  getUserInstallId().then(
    installId => `${installId}.${Date.now()}`,
    () => {
      log('There is no shell, so this player sends no analytics');
      return undefined;
    },
  );
