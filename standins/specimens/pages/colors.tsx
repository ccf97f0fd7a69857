/*
 * Lists the colours returned by `useSchemeColors` as swatches with their names, so a colour added
 * to that object appears here without a change to the page.
 */
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/text/KitText';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { Specimen } from '../Specimen';

/**
 * Swatches share the `borderStrong` outline, which keeps the edge visible where a colour equals
 * the background behind it.
 */
export default function ColorsPage() {
  const colors = useSchemeColors();
  return (
    <Specimen title="Colours by purpose">
      {Object.entries(colors).map(([name, color]) => (
        <View key={name} style={styles.row}>
          <View
            style={[styles.swatch, { backgroundColor: color, borderColor: colors.borderStrong }]}
          />
          <KitText>{name}</KitText>
        </View>
      ))}
    </Specimen>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m },
  swatch: { width: 64, height: 40, borderWidth: 1, borderRadius: KitRadius.m },
});
