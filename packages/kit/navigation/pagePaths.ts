import { getPathFromState, getStateFromPath } from '@react-navigation/native';
import { createContext } from 'react';

export interface AddressedPage {
  /** As in "availability/:id" or ":kind(topics|speakers)/:id". Without a path, the page keeps the address of the one below. */
  path?: string;
  /** Further parameters that the address keeps. All others are lost when the page reloads. */
  query?: readonly string[];
}

export type PathState = Parameters<typeof getPathFromState>[0];
export type PathRoute = PathState['routes'][number];

export const getPathParams = ({ path = '' }: AddressedPage) =>
  path.split('/').flatMap(part => (part.startsWith(':') ? part.slice(1).replace(/\(.*/, '') : []));

/** Converts the paths of a table of pages to the state of its stack, and back. */
export function createPagePaths(pages: Record<string, AddressedPage>, home?: string) {
  const config = {
    ...(home && { initialRouteName: home }),
    screens: Object.fromEntries(
      Object.entries(pages).flatMap(([name, { path }]) =>
        path === undefined ? [] : [[name, path]],
      ),
    ),
  } as NonNullable<Parameters<typeof getStateFromPath>[1]>;

  const withAddressedParams = ({ name, params = {} }: PathRoute) => {
    const addressed = [...getPathParams(pages[name]), ...(pages[name].query ?? [])];
    const kept = Object.entries(params).filter(
      ([param, value]) => addressed.includes(param) && value !== undefined,
    );
    return { name, params: Object.fromEntries(kept) };
  };

  function findPage(path: string) {
    const page = getStateFromPath(path, config)?.routes.at(-1);
    return page && { name: page.name, params: page.params };
  }

  return {
    config,
    /** The page of a path, with all parameters of its query. Undefined if no page has the path. */
    findPage,
    /** The pages that an address opens: the first one, and above it that of the path. */
    readState(path: string) {
      const page = findPage(path);
      if (!page) return undefined;
      const isAbove = home !== undefined && page.name !== home;
      return { routes: [...(isAbove ? [{ name: home }] : []), withAddressedParams(page)] };
    },
    /** The path of the page in front, without a slash before it. */
    getPath({ index, routes }: PathState) {
      const visited = routes.slice(0, index === undefined ? undefined : index + 1);
      const page = visited.findLast(({ name }) => pages[name]?.path !== undefined);
      return page ? getPathFromState({ routes: [withAddressedParams(page)] }, config).slice(1) : '';
    },
  };
}

/** Finds the page of a path in the stack around a component, or in the stacks around that one. */
export const FindPageContext = createContext<PagePaths['findPage']>(() => undefined);

export type PagePaths = ReturnType<typeof createPagePaths>;
