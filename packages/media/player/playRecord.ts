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

interface PlayRecordEvents {
  /** Called when the record was found, created or changed. */
  onChange(play: MediaPlay): void;
  /**
   * Called once, when the record was found, with the position that waits to be saved. Returns true if
   * the player goes on where the record says: then that position is dropped.
   */
  resume(play: MediaPlay, waitingPosition?: number): boolean;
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

/**
 * Saves the progress of one viewing: one user plays one media item. There is one record for each
 * user and item, so this finds the record before it writes, and writes one at a time.
 */
export function createPlayRecord(
  { appKey, userId, mediaItemId }: Viewing,
  { onChange, resume }: PlayRecordEvents,
) {
  /** Undefined while it is unknown. Null: the user has no record yet. */
  let record: MediaPlay | null | undefined;
  let isCounted = false;
  let savedAt = 0;
  let triedAt = 0;
  let isSaving = false;
  let latest: Progress | undefined;
  let next: Progress | undefined;
  let wasFound = false;
  let search: Promise<boolean> | undefined;

  async function loadRecord() {
    record = await FetchMediaPlayByUserAndMediaItem({ appKey, userId, mediaItemId });
    const isFirst = !wasFound;
    wasFound = true;
    if (!record) return false;
    onChange(record);
    if (!isFirst || !resume(record, latest?.position)) return false;
    next = undefined;
    return true;
  }

  /** Resolves to true if the player resumes. */
  async function find() {
    if (record !== undefined) return false;
    search ??= loadRecord().finally(() => (search = undefined));
    return search;
  }

  function send({ position, duration }: Progress): Promise<ServiceResponse<MediaPlay>> {
    const progress_ms = Math.max(0, Math.min(position, duration));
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

  async function write(progress: Progress) {
    triedAt = Date.now();
    if (await find()) return;
    const { ok, status, message, body } = await send(progress);
    const id = record?.id ?? body?.id;
    if (ok === false || !id) {
      log('Failed to save media play', status, message);
      if (!excludedStatusCodes.includes(status)) logError(new Error(message));
      record = undefined; // the service may have written it, although its response was lost
      return;
    }
    isCounted = true;
    savedAt = Date.now();
    record = { ...record, ...body!, id };
    onChange(record);
  }

  return {
    find,
    /** Never rejects. If a write is running, only the latest progress is written after it. */
    async save(progress: Progress) {
      latest = next = progress;
      if (isSaving) return;
      isSaving = true;
      while (next) {
        const current = next;
        next = undefined;
        await write(current).catch(error => log('Failed to save media play', error));
      }
      isSaving = false;
    },
    /** Whether the last successful write is so long ago that progress is written while playing. */
    isDue: () =>
      Date.now() - savedAt >= MEDIA_PLAY_UPDATE_INTERVAL_SECONDS * 1000 &&
      Date.now() - triedAt >= retryMs,
  };
}
