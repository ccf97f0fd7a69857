import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';

import { hostPlatform } from '~/kit/host';
import { useThemeContext } from '~/kit/ThemeContext';

/**
 * For pages with only a message: the header keeps its back button, in a colour that is visible on the
 * page. Returns false if there is no header.
 */
export function useMessageHeader() {
  const { theme } = useThemeContext();
  const navigation = useContext(NavigationContext);
  // a website has its own header
  const stack = hostPlatform === 'web' ? undefined : navigation;
  useEffect(() => {
    const topNavIconTheme = theme === 'light' ? 'dark' : 'light';
    stack?.setParams({ topNavIconTheme, showHeaderRight: false } as object);
  }, [theme, stack]);
  return Boolean(navigation);
}
