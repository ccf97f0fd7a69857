/*
 * Shows a live stream with its chat inside the providers it needs, and hides the shell's bottom
 * tab bar for as long as the screen is mounted.
 */
import debug from 'debug';
import { useEffect } from 'react';

import { showBottomTabBar } from '~/kit/NativeHelpers';

import { LiveChatApp } from './LiveChatApp';
import { LiveChatAppWrapper } from './LiveChatAppWrapper';

const log = debug('keld:liveChat');

/** A live stream with its chat. */
export function LiveChatScreen({ mediaItemId }: { mediaItemId: string }) {
  log('Launching Live Chat App');
  useEffect(() => {
    showBottomTabBar(false, false);
    // Without this cleanup, the tab bar would stay hidden after leaving.
    return () => showBottomTabBar(true, true);
  }, []);
  return (
    <LiveChatAppWrapper>
      <LiveChatApp mediaItemId={mediaItemId} />
    </LiveChatAppWrapper>
  );
}
