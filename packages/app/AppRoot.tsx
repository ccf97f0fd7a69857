import { StyleSheet } from 'react-native';

import { type Source, SourceContextProvider } from '~/auth/SourceContext';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { ScreenContextProvider } from '~/kit/sizes/ScreenContext';
import { type Theme, ThemeContextWrapper } from '~/kit/ThemeContext';

import { ApplicationContextProvider } from './ApplicationContext';
import type { LaunchProps } from './LaunchProps';

interface AppRootProps extends LaunchProps {
  /** Default: the scheme of the app's branding, or else of the phone. */
  theme?: Theme;
  /** Token requests contain it. Default: "app". */
  source?: Source;
}

/** What surrounds the screens of a root. Pass it the launch properties. */
export const AppRoot = ({ theme, source, children, ...props }: AppRootProps) => (
  <SourceContextProvider source={source}>
    <ApplicationContextProvider {...props}>
      <ThemeContextWrapper theme={theme}>
        <KitSafeAreaProvider>
          <ScreenContextProvider style={styles.screen}>{children}</ScreenContextProvider>
        </KitSafeAreaProvider>
      </ThemeContextWrapper>
    </ApplicationContextProvider>
  </SourceContextProvider>
);

const styles = StyleSheet.create({ screen: { flex: 1 } });
