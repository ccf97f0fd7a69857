/*
 * Gives the addresses of the giving pages and a function that opens them, on the web in place and
 * elsewhere in the app's browser.
 */
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';
import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { useRouter } from '~/kit/navigation/useRouter';
import { EActionHandlers } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';

import { buildWebRoutes } from '../Routes';

/** Opens the other pages of giving. These are web pages, which a phone shows in the app's browser. */
export function useGivingPages() {
  const { app, url } = useShellContext();
  const router = useRouter();
  const isWeb = hostPlatform === 'web';
  return {
    routes: buildWebRoutes(isWeb ? url.customPath : `-${app.appKey}`),
    // Expects a path from the routes above, which already fit the platform. On a phone the path
    // needs the web host and "/u" in front.
    open(path: string) {
      if (isWeb) return router.push(path);
      void dispatch({
        handler: EActionHandlers.InternalBrowser,
        url: `${getEnvironment().webAppHost}/u${path}`,
        showBrowserControls: false,
        authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
      });
    },
  };
}
