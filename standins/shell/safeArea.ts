import type { SafeAreaInsets } from '~/kit/PlatformBridge';

import { heights, isIos } from './device';
import { isPlayerSmall } from './player';
import { frontScreen, frontStack } from './screens';

export const smallPlayerHeight = 64;

/** On iOS a modal is a card that leaves the edge of the screen below in sight. */
export const cardTop = heights.statusBar + 8;

/** How far the phone's bars reach over the window, as the screen in front has them. */
export function safeArea(): SafeAreaInsets {
  const screen = frontScreen();
  const kind = frontStack()?.kind;
  const isInTab = kind === 'tab';
  // on iOS a page under a transparent bar learns of it here, on Android it asks for the bar's height
  const isUnderTopBar = isIos && screen?.hasTopBar && screen.topBarStyle.startsWith('transparent');
  return {
    top: (isIos && kind === 'modal' ? cardTop : heights.statusBar) + (isUnderTopBar ? heights.topBar : 0),
    right: 0,
    bottom:
      heights.homeIndicator +
      (isInTab && screen?.hasTabBar ? heights.tabBar : 0) +
      (isInTab && isPlayerSmall() ? smallPlayerHeight : 0),
    left: 0,
  };
}
