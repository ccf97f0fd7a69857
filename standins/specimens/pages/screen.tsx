/*
 * Prints what the size and visibility contexts report about the window, and lays out rows of tiles
 * by the spacings of the screen context. The three providers surround everything that reads them.
 * The first row leaves the spacing to the context and the others fix it, so their printed numbers
 * can be compared.
 */
import { StyleSheet, View } from 'react-native';

import { ScreenVisibilityContextProvider, useScreenVisibility } from '~/kit/ScreenVisibility';
import { ScreenContextProvider, SpacingType, useScreenContext } from '~/kit/sizes/ScreenContext';
import {
  GetResponsiveEdgeSpacing,
  SizeClassContextProvider,
  SizeClassV2,
  useSizeClass,
} from '~/kit/sizes/SizeClass';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

/** A row of tiles, laid out by the spacings of its screen. */
function Tiles({ spacing }: { spacing?: SpacingType }) {
  // The tiles share what the spacings leave over. In a width of 360, with an edge of 16 and 8
  // between them, each gets (360 - 32 - 16) / 3 = 104.
  const { edgeSpacing, interItemSpacing } = useScreenContext({ fixedSpacingType: spacing });
  return (
    <View style={{ marginHorizontal: edgeSpacing, gap: KitSpacing.s }}>
      <KitText>{`${spacing ?? 'Measured'}: edge ${edgeSpacing}, between ${interItemSpacing}`}</KitText>
      <View style={{ flexDirection: 'row', gap: interItemSpacing }}>
        {[1, 2, 3].map(tile => (
          <View key={tile} style={styles.tile} />
        ))}
      </View>
    </View>
  );
}

function Facts() {
  // Indexing the enum with its own numeric value gives the name of the member, which reads better
  // here than the number.
  const { sizeClass, sizeClassV2, windowWidth, windowHeight } = useSizeClass();
  const firstTile = GetResponsiveEdgeSpacing(sizeClassV2);
  return (
    <KitText style={{ padding: KitSpacing.l }}>
      {`${windowWidth} x ${windowHeight}: ${sizeClass}, ${SizeClassV2[sizeClassV2]}. `}
      {`Rows start at ${firstTile}. ${useScreenVisibility() ? 'Visible' : 'Hidden'}.`}
    </KitText>
  );
}

export default function ScreenPage() {
  return (
    <SizeClassContextProvider>
      <ScreenVisibilityContextProvider>
        <ScreenContextProvider style={{ gap: KitSpacing.l }}>
          <Facts />
          <Tiles />
          <Tiles spacing={SpacingType.None} />
          <Tiles spacing={SpacingType.Medium} />
        </ScreenContextProvider>
      </ScreenVisibilityContextProvider>
    </SizeClassContextProvider>
  );
}

const styles = StyleSheet.create({
  tile: { flex: 1, height: 80, borderRadius: KitRadius.m, backgroundColor: KitColors.N150 },
});
