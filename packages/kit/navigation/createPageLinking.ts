import { getPathFromState, getStateFromPath, type LinkingOptions } from '@react-navigation/native';

import { hostPlatform } from '../host';
import { getWebBasePath } from './getWebBasePath';

export interface AddressedPage {
  /** As in "availability/:id". Without a path, the page keeps the address of the one below. */
  path?: string;
  /** Further parameters that the address keeps. All others are lost when the page reloads. */
  query?: readonly string[];
}

export interface PageAddress {
  /** The first part of all addresses, as in "/CHURCH/groups/7". */
  pathPrefix?: string;
  /** The query parameter with the page, for a root without addresses of its own. */
  pathParam?: string;
  /** False on a website that doesn't belong to us: it keeps its address. */
  enableLinking?: boolean;
}

interface PageLinkingOptions extends PageAddress {
  pages: Record<string, AddressedPage>;
  /** The page below every other one that an address opens. */
  home?: string;
}

type Linking = LinkingOptions<Record<string, object | undefined>>;
type State = Parameters<typeof getPathFromState>[0];

const splitPath = (path: string) => path.split('/').filter(Boolean);

export const getPathParams = ({ path = '' }: AddressedPage) =>
  splitPath(path).flatMap(part => (part.startsWith(':') ? part.slice(1) : []));

/**
 * The addresses of a table of pages, as the `linking` of a `NavigationContainer`. Only browsers show
 * them. On phones, too, `useRouter().push` finds pages by the same paths, with or without the prefix.
 */
export function createPageLinking(options: PageLinkingOptions) {
  const { pages, home, pathPrefix, pathParam, enableLinking = true } = options;
  const basePath = getWebBasePath();
  const prefix = [...splitPath(pathPrefix ?? ''), ''].map(encodeURIComponent).join('/');
  const config = {
    ...(home && { initialRouteName: home }),
    screens: Object.fromEntries(
      Object.entries(pages).flatMap(([name, { path }]) =>
        path === undefined ? [] : [[name, path]],
      ),
    ),
  } as NonNullable<Linking['config']>;

  /** The path without what stands before it in the address. */
  function withoutPrefix(path: string) {
    const rest = path.replace(basePath, '').replace(/^\//, '');
    const isPrefixed = `${rest.split(/[?#]/, 1)[0]}/`.startsWith(prefix);
    return { isPrefixed, path: isPrefixed ? rest.slice(prefix.length) : rest };
  }

  const readAddress = () => {
    if (pathParam) return new URLSearchParams(location.search).get(pathParam) ?? '';
    const { isPrefixed, path } = withoutPrefix(location.pathname + location.search);
    return isPrefixed ? path : undefined;
  };

  function readPath(path: string) {
    const routes = getStateFromPath(path, config)?.routes;
    const page = routes?.at(-1);
    if (!page) return undefined;
    const { name, params } = page;
    return { routes: [...(home && name !== home ? [{ name: home }] : []), { name, params }] };
  }

  /** What the address of the browser opens, or undefined if it belongs to another page. */
  function getAddressedState() {
    const path = readAddress();
    return path === undefined ? undefined : readPath(path);
  }

  function getPath({ index, routes }: State) {
    const visited = routes.slice(0, index === undefined ? undefined : index + 1);
    const page = visited.findLast(({ name }) => pages[name]?.path !== undefined);
    if (!page) return '';
    const kept = [...getPathParams(pages[page.name]), ...(pages[page.name].query ?? [])];
    const params = Object.entries(page.params ?? {}).filter(
      ([name, value]) => kept.includes(name) && value !== undefined,
    );
    const state = { routes: [{ name: page.name, params: Object.fromEntries(params) }] };
    return getPathFromState(state, config).slice(1);
  }

  const hasAddress = enableLinking && (pathParam ?? pathPrefix) !== undefined;
  const isEnabled = hostPlatform === 'web' && hasAddress && Boolean(getAddressedState());
  const linking: Linking = {
    enabled: isEnabled,
    prefixes: [],
    config,
    getStateFromPath(path) {
      const isAddress = isEnabled && path === location.pathname + location.search;
      return isAddress ? getAddressedState() : readPath(withoutPrefix(path).path);
    },
    getPathFromState(state) {
      const path = getPath(state);
      if (!pathParam) return basePath + prefix + path;
      const query = new URLSearchParams(location.search);
      query.delete(pathParam);
      const own = path && `${pathParam}=${encodeURIComponent(path).replaceAll('%2F', '/')}`;
      const search = [query.toString(), own].filter(Boolean).join('&');
      return location.pathname + (search && `?${search}`);
    },
  };
  return { linking, addressed: isEnabled ? getAddressedState() : undefined };
}
