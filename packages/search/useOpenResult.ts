/*
 * Chooses how a pressed result opens, by its type and the platform. Apps dispatch their own action
 * everywhere, and other items with an action do so outside browsers. What remains opens as the
 * "Result" route, or on Android as a command to the shell.
 */
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import { useRouter } from '~/kit/navigation/useRouter';
import type { ListItem } from '~/kit/rows/ListItem';
import { PresentationStyle } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';
import { logItemPressEvent } from '~/kit/utilities/logEvent';
import { searchConstants } from '~/listItems/searchConstants';

import { resultParamsOf } from './resultParams';

/** Returns a function that opens a search result. */
export function useOpenResult(appFilterValue?: string) {
  const { open } = useRouter();
  const { appKey } = useShellContext().app;
  return (item: ListItem) => {
    const { action, type, id } = item;
    if (type === 'app') {
      logItemPressEvent('app_search_result');
      return void dispatch(action);
    }
    // Browsers pass over the action, so that the result opens as a page with its own address.
    if (action && hostPlatform !== 'web') return void dispatch(action);
    // Left out when the filter is just the current app, so that an address names only other apps.
    const otherApps = appFilterValue === appKey ? undefined : appFilterValue;
    const result = resultParamsOf(item, otherApps);
    if (hostPlatform !== 'android') return open('Result', result);
    // Android needs only the path from here. The command carries the whole item, from which
    // resultParamsOfCommand can work out the parameters again.
    const { path } = result;
    // on Android each result is a screen of the shell
    void dispatch({
      handler: type === 'group' ? 'groups' : 'search',
      authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
      presentationStyle: PresentationStyle.Modal,
      moduleCommand: {
        name: searchConstants.COMMAND_NAVIGATE_RESULT,
        id,
        path,
        data: item,
        appFilterValue,
      },
    });
  };
}
