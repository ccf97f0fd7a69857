/*
 * Nests the providers around a page, from the root wrapper through theme, feature flags and size
 * class to the safe area, so that hooks in the children can read all of them. The app key goes
 * from the shell context to the feature flags.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { featureFlagClient } from '~/kit/featureFlags/client';
import { FeatureFlagProvider } from '~/kit/featureFlags/FeatureFlagProvider';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { EnsureRootWrapper } from '~/kit/RootWrapper';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

interface MediaPageWrapperProps {
  /** The name of the page, for the feature flags. */
  source: string;
  children: ReactNode;
}

/** The providers of a media page. The host of the page provides the shell data. */
export function MediaPageWrapper({ source, children }: MediaPageWrapperProps) {
  // This runs above the providers rendered below, so the shell context must already exist further
  // up the tree.
  const { appKey } = useShellContext().app;
  return (
    <EnsureRootWrapper>
      <ThemeContextWrapper>
        <FeatureFlagProvider unleashInstance={featureFlagClient} appKey={appKey} source={source}>
          <SizeClassContextProvider>
            <KitSafeAreaProvider>
              <View style={styles.page}>{children}</View>
            </KitSafeAreaProvider>
          </SizeClassContextProvider>
        </FeatureFlagProvider>
      </ThemeContextWrapper>
    </EnsureRootWrapper>
  );
}

/**
 * Lets the page fill the height that its parent offers.
 */
const styles = StyleSheet.create({ page: { flex: 1 } });
