import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/text/KitText';
import { KitSpacing } from '~/kit/tokens';

/** An example of a component, below a title that says what it shows. */
export function Specimen({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.specimen}>
      <KitText h2>{title}</KitText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ specimen: { padding: KitSpacing.l, gap: KitSpacing.m } });
