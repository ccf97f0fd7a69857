/*
 * Registers the `WebApp` root, and begins to load the open page beside the web app's own module
 * instead of after it.
 */
import { AppRegistry } from 'react-native';

import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { inRootWrapper } from '~/kit/RootWrapper';

import { preloadPage } from './pages';

const { StartedRoot, begin } = loadWhenStarted(async () => {
  preloadPage();
  return (await import('./WebApp')).WebApp;
});
/**
 * Wrapped once outside the provider, so that each call of the provider returns the same component.
 */
const wrapped = inRootWrapper(StartedRoot);
AppRegistry.registerComponent('WebApp', () => {
  begin().catch(() => {}); // the root throws the same error when it renders
  return wrapped;
});
