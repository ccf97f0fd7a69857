import {
  createNavigatorFactory,
  StackActions,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import type { ReactNode } from 'react';

import { getPathParams } from '~/kit/navigation/pagePaths';

/** The parameters of a page's path, which is also its name. Empty for a page that exists only once. */
const idOf = ({ name, params = {} }: { name: string; params?: object }) =>
  getPathParams({ path: name })
    .map(param => (params as Record<string, string>)[param])
    .join('/');

/**
 * Opens each link to another record as a further page, also if it was open before. So "Back" returns to
 * the page with the link, as on every website.
 */
const WebsiteRouter: typeof StackRouter = options => {
  const router = StackRouter(options);
  return {
    ...router,
    getStateForAction(state, action, config) {
      if (action.type === 'NAVIGATE') {
        const { name, params } = action.payload as Parameters<typeof idOf>[0];
        const id = idOf({ name, params });
        const current = state.routes[state.index];
        const isOther = name !== current.name || id !== idOf(current);
        if (id && isOther)
          return router.getStateForAction(state, StackActions.push(name, params), config);
      }
      return router.getStateForAction(state, action, config);
    },
  };
};

/** Like a website, renders only the current page: a page that was left loses its state. */
function FrontPageNavigator({ children }: { children?: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(WebsiteRouter, {
    children,
  });
  return (
    <NavigationContent>{descriptors[state.routes[state.index].key].render()}</NavigationContent>
  );
}

export const createFrontPageNavigator = createNavigatorFactory(FrontPageNavigator);
