import debug from 'debug';

import { logError } from '~/kit/crashReporter';
import type { ServiceResponse } from '~/service/BaseService';
import { excludedStatusCodes } from '~/service/excludedStatusCodes';

import { FetchMediaPlayByUserAndMediaItem } from '../mediaPlays';
import { MEDIA_FORMAT, type MediaPlay, MediaPlayService } from '../MediaPlayService';

const log = debug('keld:mediaItemDetail:components:MediaPlayer:hooks:useMediaPlay');

const MEDIA_PLAY_UPDATE_INTERVAL_SECONDS = 300;
/** The player reports its progress several times a second, so a failed write has to wait. */
const retryMs = 10_000;
const longestRetryMs = 300_000;
/** After such a pause, the user may have gone on with another device. */
const pauseMs = 5000;

interface PlayRecordEvents {
  /** Called when the record was found, created or changed. */
  onChange(play: MediaPlay): void;
  /**
   * Called when the record has another position than this player, which has started at `from`. Returns
   * true if the player goes on there: then the position that waits to be saved is dropped.
   */
  resume(play: MediaPlay, from: number, waitingPosition?: number): boolean;
}

interface Viewing {
  appKey: string;
  userId: string;
  mediaItemId: string;
}

/** In milliseconds. The duration is 0 while it is unknown. */
interface Progress {
  position: number;
  duration: number;
}

/** The latest save of any viewing. On a slow line it still runs when people come back to the page. */
let lastSave: Promise<void> | undefined;

/**
 * Saves the progress of one viewing: one user plays one media item. There is one record for each
 * user and item, so this finds the record before it writes, and writes one at a time.
 */
export function createPlayRecord(
  { appKey, userId, mediaItemId }: Viewing,
  { onChange, resume }: PlayRecordEvents,
) {
  /** Null while it is unknown, and if the user has none yet. */
  let record: MediaPlay | null = null;
  const earlierSave = lastSave;
  let isCounted = false;
  let savedAt = 0;
  let triedAt = 0;
  let isSaving = false;
  let failures = 0;
  let retry: ReturnType<typeof setTimeout> | undefined;
  let latest: Progress | undefined;
  let next: Progress | undefined;
  /** Where this player has started, as far as the record says. */
  let from = 0;
  /** What was sent last. The service may have it, although its response was lost. */
  let sent: number | undefined;
  let mayBeOld = true;
  let reportedAt = Date.now();
  let search: Promise<boolean> | undefined;

  async function loadRecord() {
    await earlierSave;
    record = await FetchMediaPlayByUserAndMediaItem({ appKey, userId, mediaItemId });
    mayBeOld = false;
    const start = from;
    from = record?.progress_ms ?? 0;
    if (!record) return false;
    onChange(record);
    const isOwn = from === start || from === sent;
    if (isOwn || !resume(record, start, latest?.position)) return false;
    next = undefined;
    return true;
  }

  /** Resolves to true if the player resumes. */
  async function find() {
    if (!mayBeOld) return false;
    search ??= loadRecord().finally(() => (search = undefined));
    return search;
  }

  /** Looks whether the user has gone on elsewhere. */
  async function refresh() {
    if (isSaving) return;
    mayBeOld = true;
    await find().catch(error => log('GetMediaPlay', error)); // `save` tries again
  }

  function send({ position, duration }: Progress): Promise<ServiceResponse<MediaPlay>> {
    const progress_ms = Math.max(0, Math.min(position, duration));
    sent = progress_ms;
    const data = {
      app_key: appKey,
      _embedded: { 'end-user': { id: userId }, 'media-item': { id: mediaItemId } },
    };
    if (!record) {
      const first = { play_count: 1, last_media_format: MEDIA_FORMAT.VIDEO };
      const created = { ...data, ...first, duration_ms: duration, progress_ms };
      return MediaPlayService.create({ appKey, data: created });
    }
    const play_count = (record.play_count ?? 0) + (isCounted ? 0 : 1);
    const changed = {
      ...data,
      play_count,
      ...(duration > 0 && { duration_ms: duration, progress_ms }),
    };
    return MediaPlayService.update({ appKey, id: record.id, data: changed });
  }

  /** Rejects if it should be tried again. */
  async function write(progress: Progress) {
    triedAt = Date.now();
    if (await find()) return;
    const { ok, status, message, body } = await send(progress);
    const id = record?.id ?? body?.id;
    if (ok === false || !id) {
      if (!excludedStatusCodes.includes(status)) logError(new Error(message));
      mayBeOld = true;
      throw new Error(`${status} ${message}`);
    }
    isCounted = true;
    savedAt = Date.now();
    record = { ...record, ...body!, id };
    from = record.progress_ms;
    onChange(record);
  }

  async function saveAll() {
    isSaving = true;
    while (next) {
      const current = next;
      next = undefined;
      try {
        await write(current);
        failures = 0;
      } catch (error) {
        log('Failed to save media play', error);
        failures++;
      }
    }
    isSaving = false;
    // a player that has paused reports nothing more
    if (failures) {
      const pause = Math.min(longestRetryMs, retryMs * 2 ** (failures - 1));
      retry = setTimeout(save, pause, latest);
    }
  }

  /** Never rejects. If a write is running, only the latest progress is written after it. */
  function save(progress: Progress) {
    clearTimeout(retry);
    latest = next = progress;
    if (!isSaving) lastSave = saveAll();
    return lastSave;
  }

  return {
    refresh,
    save,
    /** Call this with each report of the playing media. */
    follow() {
      if (Date.now() - reportedAt > pauseMs) void refresh();
      reportedAt = Date.now();
    },
    /** Whether the last successful write is so long ago that progress is written while playing. */
    isDue: () =>
      Date.now() - savedAt >= MEDIA_PLAY_UPDATE_INTERVAL_SECONDS * 1000 &&
      Date.now() - triedAt >= retryMs,
  };
}
