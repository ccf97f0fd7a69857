import {
  createNavigatorFactory,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import type { ReactNode } from 'react';

/** Like a website, renders only the current page: a page that was left loses its state. */
function FrontPageNavigator({ children }: { children?: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, { children });
  return (
    <NavigationContent>{descriptors[state.routes[state.index].key].render()}</NavigationContent>
  );
}

export const createFrontPageNavigator = createNavigatorFactory(FrontPageNavigator);
