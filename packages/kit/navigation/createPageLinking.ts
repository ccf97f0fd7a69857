import type { LinkingOptions } from '@react-navigation/native';

import { hostPlatform } from '../host';
import { getWebBasePath } from './getWebBasePath';
import {
  type AddressedPage,
  createPagePaths,
  type PagePaths,
  type PathRoute,
  type PathState,
} from './pagePaths';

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

/** The stacks inside pages, by the keys of these pages. Each has a query parameter in the address. */
export type InnerStacks = Map<string | undefined, { pathParam: string; paths: PagePaths }>;

/** The part of the browser's address that belongs to a stack. */
export interface StackAddress {
  /** The pages to open, or undefined if the address names none. */
  read(): ReturnType<PagePaths['readState']>;
  innerStacks: InnerStacks;
}

const getFront = ({ index, routes }: PathState): PathRoute => routes[index ?? routes.length - 1];

const getQueryPart = (param: string, path: string) =>
  path && `${param}=${encodeURIComponent(path).replaceAll('%2F', '/')}`;

export const readQuery = (param: string) => new URLSearchParams(location.search).get(param) ?? '';

/**
 * The addresses of a table of pages, as the `linking` of a `NavigationContainer`. Only browsers show
 * them. On phones, too, `useRouter().push` finds pages by the same paths, with or without the prefix.
 */
export function createPageLinking(options: PageLinkingOptions) {
  const { pages, home, pathPrefix, pathParam, enableLinking = true } = options;
  const paths = createPagePaths(pages, home);
  const basePath = getWebBasePath();
  const prefix = (pathPrefix ?? '').split('/').filter(Boolean).map(encodeURIComponent);
  const start = prefix.map(part => `${part}/`).join('');
  const innerStacks: InnerStacks = new Map();

  /** The path without what stands before it in the address. */
  function withoutPrefix(path: string) {
    const rest = path.replace(basePath, '').replace(/^\//, '');
    const isPrefixed = `${rest.split(/[?#]/, 1)[0]}/`.startsWith(start);
    return { isPrefixed, path: isPrefixed ? rest.slice(start.length) : rest };
  }

  /** What the address of the browser opens, or undefined if it names no page. */
  function readAddress() {
    if (pathParam) return paths.readState(readQuery(pathParam));
    const { isPrefixed, path } = withoutPrefix(location.pathname + location.search);
    return isPrefixed ? paths.readState(path) : undefined;
  }

  function getAddress(state: PathState) {
    const path = paths.getPath(state);
    const [ownPath, ownQuery] = pathParam ? [] : path.split('?');
    const pathname = pathParam ? location.pathname : basePath + start + ownPath;
    const query = [pathParam ? getQueryPart(pathParam, path) : ownQuery];
    for (let page = getFront(state); page.state; page = getFront(page.state)) {
      const inner = innerStacks.get(page.key);
      if (inner) query.push(getQueryPart(inner.pathParam, inner.paths.getPath(page.state)));
    }

    // the rest of the query belongs to the website, or to inner stacks that haven't started yet
    const rest = new URLSearchParams(pathname === location.pathname ? location.search : '');
    const ownParams = pathParam ?? Object.values(pages).flatMap(page => page.query ?? []);
    const innerParams = [...innerStacks.values()].map(inner => inner.pathParam);
    for (const param of [ownParams, innerParams].flat()) rest.delete(param);
    const search = [rest.toString(), ...query].filter(Boolean).join('&');
    return pathname + (search && `?${search}`);
  }

  const isEnabled =
    hostPlatform === 'web' &&
    enableLinking &&
    (Boolean(pathParam) || (pathPrefix !== undefined && Boolean(readAddress())));

  const findPage = (path: string) => paths.findPage(withoutPrefix(path).path);
  const linking: LinkingOptions<Record<string, object | undefined>> = {
    enabled: isEnabled,
    prefixes: [],
    config: paths.config as LinkingOptions<Record<string, object | undefined>>['config'],
    getStateFromPath(path) {
      if (isEnabled && path === location.pathname + location.search) return readAddress();
      const page = findPage(path);
      return page && { routes: [page] };
    },
    getPathFromState: getAddress,
  };
  const address: StackAddress | undefined = isEnabled
    ? { read: readAddress, innerStacks }
    : undefined;
  return {
    linking,
    /** What the address opens at the start, or undefined if it names no page. */
    addressed: address?.read(),
    address,
    paths: { ...paths, findPage },
  };
}
