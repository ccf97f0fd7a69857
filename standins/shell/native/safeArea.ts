import type { SafeAreaInsets } from '~/kit/PlatformBridge';

import { heights, isIos } from './device';
import { isPlayerSmall, usePlayer } from './player';
import { frontStack, showsTopBar, type Stack, useScreens } from './screens';

export const smallPlayerHeight = 64;

/** On iOS a modal is a card that leaves the edge of the screen below in sight. */
export const cardTop = heights.statusBar + 8;

/** How far the phone's bars reach over the window, as the screen in front has them. */
export const safeArea = () => areaOf(frontStack(), isPlayerSmall());

export const useSafeArea = () => areaOf(frontStack(useScreens()), isPlayerSmall(usePlayer()));

function areaOf(stack: Stack | undefined, hasSmallPlayer: boolean): SafeAreaInsets {
  const screen = stack?.screens.at(-1);
  const isInTab = stack?.kind === 'tab';
  const top = isIos && stack?.kind === 'modal' ? cardTop : heights.statusBar;
  // on iOS a page under a transparent bar learns of it here, on Android it asks for the bar's height
  const isUnderTopBar =
    isIos && stack && showsTopBar(stack) && screen?.topBarStyle.startsWith('transparent');
  return {
    top: top + (isUnderTopBar ? heights.topBar : 0),
    right: 0,
    bottom:
      heights.homeIndicator +
      (isInTab && screen?.hasTabBar ? heights.tabBar : 0) +
      (isInTab && hasSmallPlayer ? smallPlayerHeight : 0),
    left: 0,
  };
}
