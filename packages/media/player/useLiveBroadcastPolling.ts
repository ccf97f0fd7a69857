/*
 * Keeps the status of a live stream current while it is shown. A clock decides when polling
 * begins, a repeated load fetches the status, and the loaded broadcast takes precedence over the
 * one passed in. Once the loaded status is on-demand, an effect refreshes the route and
 * invalidates the media item, so that the recording can appear.
 */
import debug from 'debug';
import { useEffect, useEffectEvent, useRef } from 'react';

import { logError } from '~/kit/crashReporter';
import { getMsecUTC } from '~/kit/dates';
import { useClock } from '~/kit/hooks/useClock';
import { bodyOf } from '~/kit/loading/bodyOf';
import { invalidate } from '~/kit/loading/invalidate';
import { useLoad } from '~/kit/loading/useLoad';
import { useRouter } from '~/kit/navigation/useRouter';
import { isFinal } from '~/kit/utilities/failures';
import { isPlannedOrLive } from '~/player/KitPlayerProps';
import { excludedStatusCodes } from '~/service/excludedStatusCodes';

import { type Broadcast } from '../mediaRecords';
import { BroadcastService } from './BroadcastService';

const log = debug('umo:kit:hooks:useLiveBroadcastPolling');

const BROADCAST_POLL_LEAD_SECONDS = 10;
const BROADCAST_POLL_INTERVAL_MS = 10_000;

/**
 * `ended` is not among these: the stream is over then, but its recording may still follow, so
 * polling goes on.
 */
const hasEnded = (status?: string) => status === 'never-happened' || status === 'on-demand';

/**
 * Polls the status of a live stream, from shortly before its start until its recording is available.
 * Failed requests don't end the polling: people with a bad connection also wait for the stream.
 */
export function useLiveBroadcastPolling({ broadcast }: { broadcast?: Broadcast | null }) {
  const { refresh } = useRouter();
  const hasReported = useRef(false);
  // Without a start time this is 0, so polling is due at once.
  const startsAt = broadcast?.start_at ? getMsecUTC(broadcast.start_at) : 0;
  const isDue = useClock(
    () => Date.now() >= startsAt - BROADCAST_POLL_LEAD_SECONDS * 1000,
    Boolean(broadcast),
  );
  const needsPolling = isDue && !hasEnded(broadcast?.status);

  const { data } = useLoad(
    needsPolling && broadcast?.id && ['broadcast', broadcast.id],
    async ({ signal }, id) => {
      const response = await BroadcastService.getOne({ id, signal });
      const { ok, status, message } = response;
      // A final refusal ends the polling without a `latest`, so the broadcast that was passed in
      // is shown.
      if (isFinal(response)) return { isOver: true };
      if (ok === false && !excludedStatusCodes.includes(status) && !hasReported.current) {
        hasReported.current = true;
        logError(new Error(message));
      }
      const latest = bodyOf(response);
      // An answer without a status gives undefined, which doesn't count as over, so `every` keeps
      // its interval.
      return latest?.status ? { latest, isOver: hasEnded(latest.status) } : undefined;
    },
    {
      isPublic: true,
      keepsLast: false,
      retries: true,
      every: last => (last?.isOver ? undefined : BROADCAST_POLL_INTERVAL_MS),
    },
  );

  const broadcastData = data?.latest ?? broadcast ?? undefined;
  // Looks only at the loaded status. A broadcast that is passed in as on-demand has its recording
  // already and must not cause a refresh.
  const hasRecording = data?.latest?.status === 'on-demand';
  const loadRecording = useEffectEvent(() => {
    log('Broadcast has transitioned to on-demand - router refresh');
    refresh();
    invalidate('media-item');
  });
  useEffect(() => {
    if (hasRecording) loadRecording();
  }, [hasRecording]);

  return { broadcastData, isLive: isPlannedOrLive(broadcastData?.status) };
}
