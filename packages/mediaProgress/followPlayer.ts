import { addNativeListener } from '~/kit/nativeEvents';
import { getMediaPlaybackStateInfo } from '~/kit/NativeHelpers';
import type { MediaPlaybackState } from '~/kit/PlatformBridge';

import { TrackMediaProgress } from './TrackMediaProgress';

const pollIntervalMs = 1000;

let isFollowing = false;
let poll: ReturnType<typeof setInterval> | undefined;

const isMoving = ({ isPlaying, isSeeking }: MediaPlaybackState) => isPlaying || isSeeking;

async function trackPlayer() {
  try {
    const report = await getMediaPlaybackStateInfo();
    if (!isMoving(report)) clearInterval(poll);
    await TrackMediaProgress(report);
  } catch {
    clearInterval(poll); // the shell has no player
  }
}

/**
 * Tracks the shell's player on iOS, where the shell starts no background task for it: at each of its
 * events, and every second while it plays. Each app launch calls this, and only the first call counts.
 */
export function followPlayer() {
  if (isFollowing) return;
  isFollowing = true;
  addNativeListener('MediaPlaybackStateChanged', report => {
    if (report.isLiveStream) return;
    clearInterval(poll);
    void TrackMediaProgress(report);
    if (!report.isComplete && isMoving(report)) poll = setInterval(trackPlayer, pollIntervalMs);
  });
}
