import { type FeatureFlagClient, featureFlagClient as client } from './client';
import { UNLEASH_TOGGLES } from './toggles';

/** How long background tasks wait for the flag service before they go on without it. */
const timeoutMs = 5000;

/** Feature flags for code outside React, such as background tasks. Await `setupUnleash` first. */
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

function waitUntilReady(client: FeatureFlagClient, appKey: string) {
  return new Promise<void>(resolve => {
    const timer = setTimeout(end, timeoutMs);
    const stopListening = client.onUpdate(() => client.isReadyFor(appKey) && end());
    function end() {
      clearTimeout(timer);
      stopListening();
      resolve();
    }
  });
}

/** Loads the flags of an app into `FeatureFlag`. */
export async function setupUnleash(appKey: string) {
  if (!client) return;
  const stopServing = client.serve({ appKey });
  if (!client.isReadyFor(appKey)) await waitUntilReady(client, appKey);
  FeatureFlag.setup();
  stopServing();
}
