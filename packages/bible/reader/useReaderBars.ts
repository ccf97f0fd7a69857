import debug from 'debug';
import { useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { tellShell } from '~/kit/askShell';
import { useScreenVisibility } from '~/kit/ScreenVisibility';

const log = debug('umo:bible:screen:ContentScreen');

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** This close to the top of a page, the bars always show. */
const topEdge = 15;
/** The bars don't hide before the user has scrolled this far. */
const readingStart = 200;

const showShellBars = (visible: boolean) =>
  tellShell(
    shell => {
      shell.setStatusBarVisibility(visible, true);
      shell.setNavigationBarVisibility(visible, true);
      shell.setTabBarVisibility(visible, true);
    },
    error => log('Could not update chrome visibility', error),
  );

/** Hides the bars of the shell and of the reader while the user reads down a page. */
export function useReaderBars() {
  const [areVisible, setVisible] = useState(true);
  const isInFront = useScreenVisibility();
  const lastOffset = useRef(0);

  // The shell changes the bars of the screen in front, which may have its own. So a covered reader leaves
  // them alone, but for those that it has hidden: they come back when another screen covers or replaces it.
  useEffect(() => {
    if (!isInFront) return;
    showShellBars(areVisible);
    if (!areVisible) return () => showShellBars(true);
  }, [isInFront, areVisible]);

  return {
    areVisible,
    /** For the pages. The object stays the same when the bars hide, so the pages don't re-render. */
    bars: {
      show: () => setVisible(true),
      onScroll({ nativeEvent }: ScrollEvent) {
        const { y } = nativeEvent.contentOffset;
        if (y <= topEdge) setVisible(true);
        else if (y > readingStart && y > lastOffset.current) setVisible(false);
        lastOffset.current = y;
      },
      onMomentumScrollEnd({ nativeEvent }: ScrollEvent) {
        lastOffset.current = nativeEvent.contentOffset.y;
      },
    },
  };
}

export type ReaderBars = ReturnType<typeof useReaderBars>['bars'];
