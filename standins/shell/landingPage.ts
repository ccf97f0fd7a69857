import { AppRegistry } from 'react-native';

import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { inRootWrapper } from '~/kit/RootWrapper';

/**
 * The page to which an auth provider redirects after a sign-in on the web. The real one is a page of
 * the host's site, which imports this component from `packages/auth`.
 */
const { StartedRoot } = loadWhenStarted(
  async () => (await import('~/auth/AuthRedirect')).AuthRedirect,
);
const wrapped = inRootWrapper(StartedRoot);
AppRegistry.registerComponent('AuthRedirect', () => wrapped);
