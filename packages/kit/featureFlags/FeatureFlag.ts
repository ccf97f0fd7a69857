import { type FeatureFlagClient, featureFlagClient as client } from './client';
import { UNLEASH_TOGGLES } from './toggles';

/** Work in the background waits only this long for a flag service that doesn't answer. */
const patienceMs = 5000;

/** Features as work outside any screen reads them, after `setupUnleash` for its app. */
export const FeatureFlag = {
  isMediaSuppressProgressTrackingActive: false,
  isKingJamesTranslationEnabled: false,
  isGroupAttendanceEnabled: false,

  setup() {
    if (!client) return;
    FeatureFlag.isMediaSuppressProgressTrackingActive = client.isEnabled(
      UNLEASH_TOGGLES.MEDIA_SUPPRESS_PROGRESS_TRACKING,
    );
    FeatureFlag.isKingJamesTranslationEnabled = client.isEnabled(
      UNLEASH_TOGGLES.MEDIA_KING_JAMES_TRANSLATION,
    );
    FeatureFlag.isGroupAttendanceEnabled = client.isEnabled(
      UNLEASH_TOGGLES.DISPATCH_GROUP_ATTENDANCE,
    );
  },
};

function untilReady(client: FeatureFlagClient, appKey: string) {
  return new Promise<void>(resolve => {
    const timer = setTimeout(end, patienceMs);
    const stopListening = client.onUpdate(() => client.isReadyFor(appKey) && end());
    function end() {
      clearTimeout(timer);
      stopListening();
      resolve();
    }
  });
}

/** Brings `FeatureFlag` up to date for an app. */
export async function setupUnleash(appKey: string) {
  if (!client) return;
  const stopServing = client.serve({ appKey });
  if (!client.isReadyFor(appKey)) await untilReady(client, appKey);
  FeatureFlag.setup();
  stopServing();
}
