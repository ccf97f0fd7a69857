import { useFeatureFlag } from '~/kit/featureFlags/FeatureFlagProvider';
import { UNLEASH_TOGGLES } from '~/kit/featureFlags/toggles';
import { useIsDue } from '~/kit/hooks/useIsDue';
import { loadAgain } from '~/kit/loading/invalidate';
import { useLoad } from '~/kit/loading/useLoad';

import { getBibleVersion } from './getBibleVersion';

/** After this time the default is used without the feature flag. */
const flagTimeoutMs = 5000;

const loadName = 'bible-version';

/** The translation that the user reads: the chosen one or the default. Empty until `bibleVersionReady`. */
export function useBibleVersion() {
  const flag = useFeatureFlag(UNLEASH_TOGGLES.MEDIA_KING_JAMES_TRANSLATION);
  const isLate = useIsDue(flagTimeoutMs);
  const { data: bibleVersion = '' } = useLoad(
    (flag.isReady || isLate) && [loadName, flag.isEnabled],
    (_, isKingJamesDefault) => getBibleVersion(isKingJamesDefault),
    { isPublic: true },
  );
  return { bibleVersion, bibleVersionReady: Boolean(bibleVersion) };
}

/** Call this after the user has chosen a translation. It updates all screens together. */
export const decideBibleVersion = () => loadAgain(loadName);
