import { AppRegistry } from 'react-native';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { inRootWrapper } from '~/kit/RootWrapper';

interface LiveChatProps {
  appKey?: string;
  mediaItemId?: string;
}

/**
 * The live chat alone: `/?device=ios&root=LiveChat`. In the app, a native-shell route opens it, and on
 * the website the page `/grace/live/sunday-gathering`.
 */
const { StartedRoot } = loadWhenStarted(async () => {
  const { LiveChatScreen } = await import('~/liveChat/LiveChatScreen');
  return ({ appKey = 'CHURCH', mediaItemId = 'sunday-gathering' }: LiveChatProps) => (
    <ApplicationContextProvider appKey={appKey}>
      <LiveChatScreen mediaItemId={mediaItemId} />
    </ApplicationContextProvider>
  );
});
const wrapped = inRootWrapper(StartedRoot);
AppRegistry.registerComponent('LiveChat', () => wrapped);
