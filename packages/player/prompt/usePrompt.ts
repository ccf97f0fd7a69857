/*
 * Finds the prompt of a live stream and tells when it is due. An effect searches once per stream,
 * and each render then compares the prompt's display window with the playback position or the
 * clock. A dismissal hides the prompt for the current window only.
 */
import debug from 'debug';
import { useEffect, useEffectEvent, useState } from 'react';

import { getMsecUTC } from '~/kit/dates';
import type { MediaPlaybackState } from '~/kit/PlatformBridge';

import { findPrompt, type LivePrompt } from './findPrompt';

const log = debug('umo:KitPlayer:prompt');

/** The prompt of the current live stream. Undefined while it must not show. */
export function usePrompt(appKey: string, playback: MediaPlaybackState, onShow: () => void) {
  const { mediaItemShortCode = '', isLiveStream = false, isSeekable = false } = playback;
  const [found, setFound] = useState<{ prompt: LivePrompt; shortCode: string }>();
  const [isDue, setDue] = useState(false);
  const [isDismissed, setDismissed] = useState(false);
  const isUnsettled = useIsUnsettled(playback);

  useEffect(() => {
    if (!appKey || !mediaItemShortCode || !isLiveStream) return;
    const { abort, signal } = newAbort();
    findPrompt({ appKey, mediaItemShortCode, isSeekable, signal }).then(
      prompt => {
        // The stream may have changed just as the search ended, so a late result is dropped here.
        if (prompt && !signal.aborted) setFound({ prompt, shortCode: mediaItemShortCode });
      },
      error => log('fetch resource failed', error),
    );
    return abort;
  }, [appKey, mediaItemShortCode, isLiveStream, isSeekable]);

  // after a change of the item, `found` may still have the prompt of the last one
  const prompt = found?.shortCode === mediaItemShortCode ? found.prompt : undefined;

  const isReady = Boolean(playback.positionMsec) && !playback.isSeeking && !isUnsettled;
  // During a seek or before a position is known, the last decision stands, so the card does not
  // flicker.
  const isDueNow = prompt && isReady ? isTimeFor(prompt, playback) : isDue && Boolean(prompt);
  // Setting state while rendering makes React render again at once; the condition keeps that from
  // looping. Clearing the dismissal lets the prompt return when someone goes back in the stream.
  if (isDueNow !== isDue) {
    setDue(isDueNow);
    setDismissed(false);
  }

  const isVisible = isDueNow && !isDismissed;
  const show = useEffectEvent(onShow);
  useEffect(() => {
    if (isVisible) show();
  }, [isVisible]);

  return { prompt: isVisible ? prompt : undefined, dismiss: () => setDismissed(true) };
}

/**
 * The arrow function keeps `abort` bound to its controller, so the effect can return it as its
 * cleanup.
 */
function newAbort() {
  const controller = new AbortController();
  return { abort: () => controller.abort(), signal: controller.signal };
}

function isTimeFor(
  { trigger_time: start = 0, display_duration_secs: duration = 45, startedAt }: LivePrompt,
  { isSeekable, positionMsec = 0 }: MediaPlaybackState,
) {
  const elapsedMs = isSeekable ? positionMsec : Date.now() - getMsecUTC(startedAt);
  const seconds = elapsedMs / 1000;
  // The end is exclusive: a start of 60 and a duration of 45 show the prompt from second 60 until
  // just before 105.
  return seconds >= start && seconds < start + duration;
}

/** After a seek, the reported position is right only when the player has buffered. */
function useIsUnsettled({ isSeeking = false, isBuffering = false }: MediaPlaybackState) {
  const [last, setLast] = useState({ isSeeking, isBuffering, isUnsettled: false });
  if (last.isSeeking === isSeeking && last.isBuffering === isBuffering) return last.isUnsettled;
  // A seek sets the mark and its end leaves it set; only a change of buffering can clear it. Seek
  // starts: true, seek ends: true, buffering starts: true, buffering ends: false.
  const isUnsettled =
    last.isBuffering === isBuffering ? isSeeking || last.isUnsettled : isBuffering;
  setLast({ isSeeking, isBuffering, isUnsettled });
  return isUnsettled;
}
