/*
 * Prepares the press on the give button: it loads ahead of time whether the church allows giving
 * inside the app, and returns a function that opens the giving page accordingly.
 */
import { DonationsService } from '~/giving/services/DonationsService';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import { openLink } from '~/kit/html/links';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { getGivingPage } from '~/kit/utilities/apps';

/** Returns a function that opens the giving page: in the app if the church allows this, or in a browser. */
export function useGiving(mediaItemShortCode = '') {
  const { app } = useShellContext();
  const { appKey } = app;
  // In browsers the key is false, as they have no internal browser to choose.
  const { data: isInApp } = useLoad(
    hostPlatform !== 'web' && appKey && ['in-app-giving', appKey],
    async ({ signal }, appKey) => {
      const filters = [['short_code', appKey]] as const;
      const response = await DonationsService.GetDonationTerminals({ filters, signal });
      // Only the first terminal counts. Without one, giving in the app is off.
      return bodyOf(response)?._embedded?.terminals?.[0]?.in_app_giving_enabled ?? false;
    },
    { isPublic: true, keepsLast: false },
  );

  return function give() {
    const campaign = 'utm_campaign=media_giving&utm_source=web-embed&utm_medium=page';
    const url = `${getGivingPage(appKey)}?${campaign}&utm_content=${appKey}_${mediaItemShortCode}`;
    // Also taken while the setting is loading or after it failed, since `isInApp` is undefined
    // then. A press never has to wait.
    if (!isInApp) return void openLink(url);
    void dispatch({
      handler: 'internalBrowser',
      url,
      showBrowserControls: false,
      authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
    });
  };
}
