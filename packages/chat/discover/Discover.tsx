/*
 * Measures the space it gets and renders the lazily loaded groups search in it, with the measured
 * width as the pane size. What is inside counts as visible only while the surroundings are visible
 * and this screen has the focus.
 */
import { useIsFocused } from '@react-navigation/native';
import { Suspense } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitLoader } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';
import { ScreenVisibilityContext, useScreenVisibility } from '~/kit/ScreenVisibility';
import { useViewPortLayout } from '~/kit/sizes/ScreenContext';
import { PaneSizeProvider } from '~/kit/sizes/SizeClass';

/**
 * The wrapper hands over the named export as default, the shape that loadOnUse is given here.
 */
const Groups = loadOnUse(async () => ({ default: (await import('~/search/Groups')).Groups }));

/** The groups of the church, where people find conversations to join. */
export function Discover() {
  const isVisible = useScreenVisibility();
  const isFocused = useIsFocused();
  // The groups are rendered only once a width above 0 is known.
  const { viewPortRef, viewPortWidth, onViewPortLayout } = useViewPortLayout(1);
  return (
    // the groups have a navigator of their own, which doesn't know what covers it
    <ScreenVisibilityContext value={isVisible && isFocused}>
      <View ref={viewPortRef} onLayout={onViewPortLayout} style={styles.page}>
        {viewPortWidth > 0 && (
          <PaneSizeProvider width={viewPortWidth}>
            <Suspense fallback={<KitLoader />}>
              <Groups enableLinking={false} />
            </Suspense>
          </PaneSizeProvider>
        )}
      </View>
    </ScreenVisibilityContext>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
