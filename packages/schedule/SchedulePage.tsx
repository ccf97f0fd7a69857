import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { useSchemeColors } from '~/kit/useSchemeColors';

/** What surrounds the content of each page of the schedule. In browsers it isn't wider than people can read. */
export const SchedulePage = (props: { isCentred?: boolean; children: ReactNode }) => (
  <KitSafeAreaView
    edges={['bottom', 'left', 'right']}
    style={[styles.page, { backgroundColor: useSchemeColors().background }]}>
    <View style={[styles.column, props.isCentred && styles.centred]}>{props.children}</View>
  </KitSafeAreaView>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  column: {
    flex: 1,
    width: '100%',
    maxWidth: Platform.select({ web: 936 }),
    alignSelf: 'center',
  },
  centred: { alignItems: 'center', justifyContent: 'center' },
});
