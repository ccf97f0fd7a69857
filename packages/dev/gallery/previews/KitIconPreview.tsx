/*
 * Shows each icon of IconList with its name beside it, two to a row, so that a new entry in that
 * list appears here without a change to the page.
 */
import { StyleSheet, View } from 'react-native';

import { IconList } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';

const propList: PropsList = [
  { name: 'name', default: 'edit (string)', description: 'One of the names below.' },
  { name: 'size', default: '25 (number)', description: 'Width and height in points.' },
  { name: 'color', default: '#000 (string)', description: 'Colour of shapes without their own.' },
];

/**
 * The name is the key of a cell, the icon to draw and the label, so IconList must not hold a name
 * twice. The icons take the strong text colour from the scheme's colours instead of their default,
 * #000.
 */
export function KitIconPreview() {
  const colors = useSchemeColors();
  return (
    <Preview propList={propList}>
      <View style={styles.grid}>
        {IconList.map(name => (
          <View key={name} style={styles.cell}>
            <KitIcon name={name} color={colors.textStrong} />
            <KitText fontSize={12} style={styles.name}>
              {name}
            </KitText>
          </View>
        ))}
      </View>
    </Preview>
  );
}

/**
 * Cells of half the width that wrap give two columns: five icons fill two rows and half of a
 * third. With flex 1 the name takes the width that the icon leaves, so a long one wraps inside its
 * cell.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: {
    width: '50%',
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
  },
  name: { flex: 1 },
});
