import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitSpacing } from '~/kit/tokens';

import { SetupPage } from '../SetupPage';
import { KioskBackButton } from './KioskBackButton';

/** A page on which staff choose where the labels of a new station come out. */
export function PrinterSetupPage({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.page}>
      <KioskBackButton />
      <SetupPage title={title}>
        <View style={styles.column}>{children}</View>
      </SetupPage>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  column: { width: 420, maxWidth: '100%', gap: KitSpacing.l },
});
