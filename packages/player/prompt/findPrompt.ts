import { bodyOf } from '~/kit/loading/bodyOf';
import { isUnauthorized } from '~/kit/utilities/failures';
import { wait } from '~/kit/utilities/wait';
import { MediaItemService } from '~/service/MediaItemService';
import { type PlayerPromptRecord, PlayerPromptService } from '~/service/PlayerPromptService';
import { isLost } from '~/service/ServiceResponse';

import { isPlannedOrLive } from '../KitPlayerProps';

export interface LivePrompt extends PlayerPromptRecord {
  /** When the stream really began (ISO 8601). */
  startedAt?: string;
}

const pollMs = 10_000;
const pauseMs = 5 * 60_000;
const failuresBeforePause = 5;

interface Stream {
  appKey: string;
  mediaItemShortCode: string;
  /** The user can go back in the stream, so the player knows how long it has lasted. */
  isSeekable: boolean;
  signal: AbortSignal;
}

/**
 * Waits until a live stream has a prompt. Resolves with undefined if there will be none, as after the
 * stream. Rejects if the service refuses the stream.
 */
export async function findPrompt(stream: Stream): Promise<LivePrompt | undefined> {
  const item = await waitForStart(stream);
  const { appKey, signal } = stream;
  let failures = 0;
  while (!signal.aborted) {
    const response = await PlayerPromptService.getAll({
      appKey,
      signal,
      filters: [
        ['media-item.id', item.id],
        ['app_key', appKey],
      ],
    });
    const { ok, status, body } = response;
    const prompt = body?._embedded?.['player-prompts']?.[0];
    if (prompt) return { ...prompt, startedAt: item.startedAt };
    if (isUnauthorized(response) || (ok && item.isOver)) return undefined;

    if (ok) failures = 0;
    const mustPause = !ok && (status === 429 || failures === failuresBeforePause);
    if (mustPause) failures = 0;
    else if (!ok) failures++;
    await wait(mustPause ? pauseMs : pollMs);
  }
  return undefined;
}

/** The broadcast tells its real start only after it has begun. */
async function waitForStart({ appKey, mediaItemShortCode, isSeekable, signal }: Stream) {
  for (;;) {
    const filters = [
      ['app_key', appKey],
      ['short_code', mediaItemShortCode],
    ] as const;
    const query = { appKey, signal, filters, includes: ['broadcast'] };
    const response = await MediaItemService.getAll(query);
    if (isLost(response) && !signal.aborted) {
      await wait(pollMs);
      continue;
    }
    const item = bodyOf(response)?._embedded?.['media-items']?.[0];
    const broadcast = item?._embedded?.broadcast;
    if (!broadcast) throw new Error(`${item ? 'Broadcast' : 'Media'} item cannot be found`);
    const startedAt: string | undefined = broadcast.actual_start_at;
    const isOver = Boolean(broadcast.status) && !isPlannedOrLive(broadcast.status);
    if (isSeekable || startedAt || signal.aborted)
      return { id: item.id as string, startedAt, isOver };
    await wait(pollMs);
  }
}
