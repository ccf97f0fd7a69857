import { base64Decode } from '~/kit/utilities/links';

import { dispatchAction } from './actions';
import { answers } from './bridge';
import { operations } from './operations';
import { changeFrontScreen } from './screens';

/** What the web app uses while the phone's web view shows it. Both share the storage of this origin. */
export const webView = {
  getHeaders(): Record<string, string> {
    const headers = answers.getHeaders ?? operations.getHeaders();
    return { ...JSON.parse(headers as string), 'qn-mobile-app': 'true' };
  },

  showTitle: (title: string) => changeFrontScreen({ title }),

  /** Runs the action in a link such as "quenterra://tov/…". False for other links. */
  openDeepLink(url: string): boolean {
    const [, action] = /^(?:quenterra|tov\w+):\/\/tov\/(.+)$/.exec(url) ?? [];
    if (action) dispatchAction(JSON.parse(base64Decode(action)));
    return Boolean(action);
  },
};
