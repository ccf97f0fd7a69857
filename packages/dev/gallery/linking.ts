import type { LinkingOptions } from '@react-navigation/native';

import { hostPlatform } from '~/kit/host';

import { previews } from './previews';

/**
 * On a web page, the URL names the component, so that the browser's back button returns to the list.
 * The rest of the URL belongs to the page.
 */
export const linking: LinkingOptions<object> = {
  enabled: hostPlatform === 'web',
  prefixes: [],
  getStateFromPath(path) {
    const name = new URL(path, location.origin).searchParams.get('component');
    const isKnown = name !== null && Object.hasOwn(previews, name);
    return { routes: [{ name: 'Gallery' }, ...(isKnown ? [{ name }] : [])] };
  },
  getPathFromState({ routes }) {
    const { pathname, search } = location;
    const query = new URLSearchParams(search);
    const { name } = routes.at(-1)!;
    if (name === 'Gallery') query.delete('component');
    else query.set('component', name);
    return `${pathname}?${query}`;
  },
};
