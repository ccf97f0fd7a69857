/*
 * Nests the donation source, the light theme, the size class and the safe area around its
 * children, so that the pledge components can read them from context. Content outside this wrapper
 * doesn't get these values from it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { SOURCE_TYPES, SourceContextProvider } from '~/auth/SourceContext';
import { KitSafeAreaProvider, KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';
import { ThemeContextWrapper } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';

/** The providers of the pledges in the app. Their pages are always light, and begin below the header. */
export const NativeAppWrapper = ({ children }: { children: ReactNode }) => (
  <SourceContextProvider source={SOURCE_TYPES.DONATIONS}>
    <ThemeContextWrapper theme="light">
      <SizeClassContextProvider>
        <KitSafeAreaProvider>
          <View style={styles.header} />
          <KitSafeAreaView edges={['bottom']} style={styles.page}>
            {children}
          </KitSafeAreaView>
        </KitSafeAreaProvider>
      </SizeClassContextProvider>
    </ThemeContextWrapper>
  </SourceContextProvider>
);

/**
 * An empty block of fixed height keeps the top free, which is why the safe area only adds the
 * bottom edge.
 */
const styles = StyleSheet.create({
  header: { height: 110, backgroundColor: KitColors.N0 },
  page: { flex: 1, backgroundColor: KitColors.N0 },
});
