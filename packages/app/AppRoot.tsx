import { StyleSheet } from 'react-native';

import { type Source, SourceContextProvider } from '~/auth/SourceContext';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { ScreenVisibilityContextProvider } from '~/kit/ScreenVisibility';
import { ScreenContextProvider } from '~/kit/sizes/ScreenContext';
import { type Theme, ThemeContextWrapper } from '~/kit/ThemeContext';

import { ApplicationContextProvider } from './ApplicationContext';
import type { LaunchProps } from './LaunchProps';

interface AppRootProps extends LaunchProps {
  /** Default: the scheme of the app's branding, or else of the phone. */
  theme?: Theme;
  /** Token requests contain it. Default: "app". */
  source?: Source;
  /** A second id that the shell may use for the root in its focus events. */
  nativeEventKey?: string;
}

/** What surrounds the screens of a root. Pass it the launch properties. */
export const AppRoot = ({ theme, source, nativeEventKey, children, ...props }: AppRootProps) => (
  <SourceContextProvider source={source}>
    <ApplicationContextProvider {...props}>
      <ThemeContextWrapper theme={theme}>
        <KitSafeAreaProvider>
          <ScreenContextProvider style={styles.screen}>
            <ScreenVisibilityContextProvider nativeEventKey={nativeEventKey}>
              {children}
            </ScreenVisibilityContextProvider>
          </ScreenContextProvider>
        </KitSafeAreaProvider>
      </ThemeContextWrapper>
    </ApplicationContextProvider>
  </SourceContextProvider>
);

const styles = StyleSheet.create({ screen: { flex: 1 } });
