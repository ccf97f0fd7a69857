/*
 * Puts together the kiosk app: the providers that hold its state, the app root, and the navigator
 * inside them. KioskContextProvider supplies the appKey, and NativeAppWrapper waits for it before
 * it mounts AppRoot and the navigator. The check-in state lives above that wrapper, so it outlasts
 * a moment in which the loader replaces the navigator.
 */
import type { ReactNode } from 'react';
import { Platform, StyleSheet } from 'react-native';

import { AppRoot } from '~/app/AppRoot';
import type { LaunchProps } from '~/app/LaunchProps';
import { featureFlagClient } from '~/kit/featureFlags/client';
import { FeatureFlagProvider } from '~/kit/featureFlags/FeatureFlagProvider';
import { KitLoader } from '~/kit/KitComponents';
import { StaysOpen } from '~/kit/loader/StartStates';
import { ModuleCommandContextProvider } from '~/kit/ModuleCommandContext';
import { KeyboardContextProvider } from '~/kit/navigation/KeyboardContext';
import { SnackbarContextProvider } from '~/kit/overlays/SnackbarContext';
import { ScreenshotContextProvider } from '~/kit/ScreenshotContext';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { CheckInContextProvider } from './CheckInContext';
import { KioskContextProvider, useKioskContext } from './KioskContext';
import { KioskNavigator } from './navigation/KioskNavigator';

/**
 * A tablet at which families check in. The kiosk knows itself which church it serves, and keeps its
 * state while the data of the church load anew.
 */
export const CheckInKiosk = (props: LaunchProps) => (
  <SnackbarContextProvider>
    <ModuleCommandContextProvider props={props}>
      <KioskContextProvider>
        <CheckInContextProvider>
          <StaysOpen value>
            <NativeAppWrapper {...props}>
              <KioskNavigator />
            </NativeAppWrapper>
          </StaysOpen>
        </CheckInContextProvider>
      </KioskContextProvider>
    </ModuleCommandContextProvider>
  </SnackbarContextProvider>
);

/** Where the font is missing, texts take that of the system. On Android they would lose their weight. */
const fontFamily = Platform.select({
  ios: 'Proxima Nova',
  web: '"Proxima Nova", system-ui, sans-serif',
});

/**
 * Must be rendered below KioskContextProvider, because the appKey comes from there. `children` is
 * taken out so that `props` holds only the launch props that AppRoot and ScreenshotContextProvider
 * receive. On Android fontFamily is undefined, as Platform.select has no entry for it.
 */
function NativeAppWrapper({ children, ...props }: LaunchProps & { children: ReactNode }) {
  // This key is set after the spread launch props, so it wins over one that they may contain.
  // Without a key nothing below is mounted, and so nothing there can run without a church.
  const { appKey } = useKioskContext();
  if (!appKey) return <KitLoader style={styles.loader} />;
  return (
    <AppRoot {...props} appKey={appKey} theme="light">
      <ScreenshotContextProvider props={props}>
        <ThemeContextWrapper theme="light" fontFamily={fontFamily}>
          <FeatureFlagProvider unleashInstance={featureFlagClient} appKey={appKey} source="kiosk">
            <KeyboardContextProvider>{children}</KeyboardContextProvider>
          </FeatureFlagProvider>
        </ThemeContextWrapper>
      </ScreenshotContextProvider>
    </AppRoot>
  );
}

/**
 * Automatic margins take up the free space on all sides and so centre the loader.
 */
const styles = StyleSheet.create({ loader: { margin: 'auto' } });
