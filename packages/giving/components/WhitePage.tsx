import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { OnWhite } from '~/kit/OnWhite';
import { KitColors } from '~/kit/tokens';

/** The giving pages are white, also in apps with a dark colour scheme. */
export const WhitePage = ({ children }: { children: ReactNode }) => (
  <View style={styles.page}>
    <OnWhite>{children}</OnWhite>
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: KitColors.N0 } });
