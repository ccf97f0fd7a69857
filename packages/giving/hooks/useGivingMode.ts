import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { isAtLeastVersion } from '~/kit/utilities/isAtLeastVersion';

import type { GiveParams } from '../giftAddress';
import type { DonationTerminal } from '../services/DonationTerminal';

/** The first version of the app that can complete a gift. */
const firstVersion = '6.13.0';

/** The parameters of the page. A parameter that appears twice in the URL is ignored. */
export function useGiveParams(): GiveParams {
  const { params } = useRouter<Record<string, unknown>>();
  return Object.fromEntries(
    Object.entries(params).filter(([, value]) => typeof value === 'string'),
  );
}

/** Where the page is shown: in a browser, at a kiosk, in another website, or in the app's browser. */
export function useGivingMode() {
  const params = useGiveParams();
  const { headers } = useShellContext().url;
  const appVersion = headers['tov-app-version'];
  const isKiosk = params.mode === 'kiosk';
  const isEmbed = Boolean(params.embed);
  const isInApp = Boolean(params.mobile || headers['qn-mobile-app'] || appVersion);
  return {
    isKiosk,
    isEmbed,
    isInApp,
    /** False if the gift continues in the browser of the device, or in a window of its own. */
    canFinishHere: ({ in_app_giving_enabled }: Pick<DonationTerminal, 'in_app_giving_enabled'>) =>
      isInApp
        ? Boolean(in_app_giving_enabled) && isAtLeastVersion(appVersion, firstVersion)
        : !isEmbed,
    /** For analytics. */
    source: isInApp ? 'mobile' : isKiosk ? 'kiosk' : isEmbed ? 'embed' : 'web',
  };
}
