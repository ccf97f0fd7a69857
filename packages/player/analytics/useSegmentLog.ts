import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';

import type { PlayerVideoHandle } from '../video/PlayerVideoProps';
import { type AnalyticsFormat, segmentLength, sendPlayPositions } from './playerAnalytics';

interface SegmentLogOptions {
  appKey?: string;
  playId?: string;
  playFormat: AnalyticsFormat;
  isLive: boolean;
  isSeeking: boolean;
  /** True until playback starts. */
  disabled: boolean;
  playerVideoRef: RefObject<PlayerVideoHandle | null>;
}

/** Records which parts of an item are played, and for a live stream only that it still plays. */
export function useSegmentLog({ playerVideoRef, ...options }: SegmentLogOptions) {
  const { appKey, playId, playFormat, disabled } = options;
  const segmentLog = useRef([0]);
  const lastLivePosition = useRef(0);

  const send = useEffectEvent(() =>
    sendPlayPositions({ appKey, playId, format: playFormat, segmentLog: [...segmentLog.current] }),
  );
  const follow = useEffectEvent(() => {
    const position = playerVideoRef.current?.getCurrentTimeInSeconds() ?? -1;
    if (position < 0 || options.isSeeking) return;
    if (options.isLive) {
      if (position - lastLivePosition.current < segmentLength) return;
      lastLivePosition.current = position;
    } else {
      const segment = Math.floor(position / segmentLength);
      if (segment === segmentLog.current.at(-1)) return;
      segmentLog.current.push(segment);
    }
    send();
  });

  // must run before the next effect, which sends the log: video and audio each have their own log
  useEffect(() => {
    segmentLog.current = [0];
    lastLivePosition.current = 0;
  }, [playFormat]);

  useEffect(() => {
    if (disabled) return;
    send();
    const timer = setInterval(() => follow(), 1000);
    return () => clearInterval(timer);
  }, [disabled, appKey, playId, playFormat]);
}
