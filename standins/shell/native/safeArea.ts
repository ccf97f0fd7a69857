import type { SafeAreaInsets } from '~/kit/PlatformBridge';

import { heights, isIos } from './device';
import { isPlayerSmall, usePlayer } from './player';
import { frontStack, showsTopBar, type Stack, useScreens } from './screens';

export const smallPlayerHeight = 64;

/** On iOS, the top edge of the screen below a modal stays visible. */
export const cardTop = heights.statusBar + 8;

/** The safe-area insets of the screen in front. */
export const safeArea = () => areaOf(frontStack(), isPlayerSmall());

export const useSafeArea = () => areaOf(frontStack(useScreens()), isPlayerSmall(usePlayer()));

function areaOf(stack: Stack | undefined, hasSmallPlayer: boolean): SafeAreaInsets {
  const screen = stack?.screens.at(-1);
  const isInTab = stack?.kind === 'tab';
  const top = isIos && stack?.kind === 'modal' ? cardTop : heights.statusBar;
  // only iOS includes a transparent top bar; on Android, pages call `getTopBarHeight`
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
