import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { DURATION } from '~/kit/animation/durations';
import { hostPlatform } from '~/kit/host';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitSpacing } from '~/kit/tokens';
import { createAnimation } from '~/kit/touch/feedback';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { useHeaderInset } from './measures';

interface Scrolling {
  /** The scroll offset of the page, in points. */
  scrollPosition: Animated.Value;
}

/** Fades in behind the status bar and the header's buttons when the page is scrolled under them. */
export function StatusBarBackdrop({
  scrollPosition,
  children,
}: Scrolling & { children: ReactNode }) {
  const height = useHeaderInset();
  const colors = useSchemeColors();
  const [opacity] = useState(() => new Animated.Value(0));
  useStatusBarBackdrop({ opacity, scrollPosition });
  return (
    <>
      <Animated.View
        style={[styles.strip, { height, opacity, backgroundColor: colors.background }]}
      />
      {children}
    </>
  );
}

/** Also gives the header's icons a colour that can be seen on the page below them. */
function useStatusBarBackdrop({
  opacity,
  scrollPosition,
}: Scrolling & { opacity: Animated.Value }) {
  const [isScrolled, setScrolled] = useState(false);
  const { theme } = useThemeContext();
  const navigation = useContext(NavigationContext);

  useEffect(() => {
    const listener = scrollPosition.addListener(({ value }) => setScrolled(value > KitSpacing.m));
    return () => scrollPosition.removeListener(listener);
  }, [scrollPosition]);

  const setIconTheme = useEffectEvent((topNavIconTheme: 'light' | 'dark') => {
    // a website has no header of ours, and would show the parameter in its address
    if (hostPlatform !== 'web') navigation?.setParams({ topNavIconTheme } as object);
  });
  useEffect(() => {
    createAnimation(opacity, isScrolled ? 1 : 0, DURATION.m).start();
    setIconTheme(isScrolled && theme === 'light' ? 'dark' : 'light');
  }, [isScrolled, theme, opacity]);
}

const styles = StyleSheet.create({
  strip: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
});
