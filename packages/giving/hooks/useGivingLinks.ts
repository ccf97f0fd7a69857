import { useUserToken } from '~/auth/useUserToken';
import { getEnvironment } from '~/kit/environment';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { openAddress } from '~/kit/openAddress';
import { useShellContext } from '~/kit/ShellContext';
import { createDeepLink } from '~/kit/utilities/links';
import { wait } from '~/kit/utilities/wait';

import { type GiveParams, writeParams } from '../giftAddress';
import { useGivingMode } from './useGivingMode';

/** A double tap opens only one page: two pages with the same gift could both be paid. */
const doubleTapMs = 1000;
const withScheme = (url: string) => (/^https?:\/\//i.test(url) ? url : `https://${url}`);

/** Opens pages outside this one. In the app, the browser of the device shows them. */
export function useGivingLinks() {
  const { isInApp } = useGivingMode();
  const { app } = useShellContext();
  const getToken = useUserToken();
  const ownPages = `${getEnvironment().newGivingHost}/u/-${app.appKey}`;

  const { run } = useOneAtATime<'open'>();

  const open = (url: string) =>
    run('open', async () => {
      if (isInApp) void openAddress(createDeepLink({ handler: 'externalBrowser', url }));
      else void openAddress(url, { inNewTab: true });
      await wait(doubleTapMs);
    });

  return {
    openLink: (url: string) => void open(withScheme(url)),

    openAccount: () => void open(`${ownPages}/account`),

    /** Continues the gift on a page of its own, where the donor stays signed in. */
    async continueElsewhere(params: GiveParams) {
      const page = `${ownPages}/give?${writeParams(params)}`;
      const userToken = isInApp && (await getToken());
      if (!userToken) return void open(page);
      const token = encodeURIComponent(userToken);
      const returnUrl = encodeURIComponent(page);
      void open(`${ownPages}/auth-redirect?access_token=${token}&returnUrl=${returnUrl}`);
    },
  };
}
