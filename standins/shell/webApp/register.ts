import { AppRegistry } from 'react-native';

import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { inRootWrapper } from '~/kit/RootWrapper';

const { StartedRoot } = loadWhenStarted(async () => (await import('./WebApp')).WebApp);
const wrapped = inRootWrapper(StartedRoot);
AppRegistry.registerComponent('WebApp', () => wrapped);
