import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { hostPlatform } from '~/kit/host';
import {
  getNativeBottomBarHeight,
  getNativeTopBarHeight,
  isCurrentNavigationControllerModal,
  setTopBarStyle,
  setTopBarTitle,
} from '~/kit/NativeHelpers';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import { type NativeTopBarStyle, PresentationStyle } from '~/kit/ShellAction';

interface Bars {
  topBarStyle?: NativeTopBarStyle;
  presentationStyle?: PresentationStyle;
}

/** How far the shell's bars cover the page, in addition to the safe area insets. */
interface Deltas {
  top: number;
  bottom: number;
}

async function measureTop() {
  return { top: await getNativeTopBarHeight(), bottom: 0 };
}

async function measureBottom(safeArea: number) {
  const isModal = await isCurrentNavigationControllerModal();
  const height = isModal ? 0 : await getNativeBottomBarHeight();
  return { top: 0, bottom: height > 0 ? height - safeArea : 0 };
}

const none: Deltas = { top: 0, bottom: 0 };

/** Measures the shell's bars over the page once. Returns undefined until they are measured. */
export function useBarDeltas({ topBarStyle, presentationStyle }: Bars): Deltas | undefined {
  const { bottom } = useSafeAreaInsets();
  const isUnderTopBar = hostPlatform === 'android' && topBarStyle?.startsWith('transparent');
  const isOverBottomBar = hostPlatform === 'ios' && presentationStyle === PresentationStyle.Default;
  const [deltas, setDeltas] = useState(isUnderTopBar || isOverBottomBar ? undefined : none);

  const measure = useEffectEvent(() => (isUnderTopBar ? measureTop() : measureBottom(bottom)));
  const isMeasured = Boolean(deltas);
  useEffect(() => {
    if (!isMeasured) measure().then(setDeltas, () => setDeltas(none));
  }, [isMeasured]);
  return deltas;
}

/**
 * Sets the style and the title of the shell's top bar. The shell changes the bar of the screen in front,
 * so a covered page waits until the user returns.
 */
export function useTopBar(style?: NativeTopBarStyle, title?: string) {
  const isVisible = useScreenVisibility();
  const isStyled = useRef(false);
  const applyStyle = useEffectEvent(() => {
    if (!style || isStyled.current) return;
    isStyled.current = true;
    setTopBarStyle(style, false, true);
    setTopBarStyle(style, true, true);
  });
  useEffect(() => {
    if (isVisible) applyStyle();
  }, [isVisible]);

  // again after each return: the bar may still have the title of the other screen
  useEffect(() => {
    if (title && isVisible) setTopBarTitle(title);
  }, [title, isVisible]);
}
