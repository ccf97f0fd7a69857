import { StyleSheet, View } from 'react-native';

import { RadiusStyle } from '~/kit/constants';
import { hostPlatform } from '~/kit/host';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { CellProps } from './Cell';
import type { ListLook } from './listLayout';
import { MoreItem } from './MoreItem';
import { RowItem } from './RowItem';

export interface RowLook {
  /** Shows an arrow at the end of each row. */
  chevronEnabled?: boolean;
  indicatorRadius?: RadiusStyle;
}

/** A row with a line below it. If the list has several columns, a row has a border on all sides. */
export function RowCell({ item, index, look, layout, ...cell }: CellProps<ListLook & RowLook>) {
  const colors = useSchemeColors();
  if (cell.isMore) return <MoreItem data={item} onPress={cell.onPress} />;

  const { columns, listWidth } = layout;
  const isBoxed = columns !== 1;
  const width = columns ? listWidth / columns : look.pagingEnabled ? listWidth : undefined;
  const isFirstColumn = columns !== undefined && index % columns === 0;
  return (
    <View style={{ width, maxWidth: listWidth, marginLeft: cell.marginLeft }}>
      <View
        style={[
          StyleSheet.absoluteFill,
          { borderColor: colors.border },
          isBoxed ? [styles.box, isFirstColumn && styles.firstBox] : styles.line,
        ]}
      />
      <RowItem
        data={item}
        onPress={cell.onPress}
        chevronEnabled={look.chevronEnabled ?? hostPlatform === 'ios'}
        imageWidth={layout.width}
        imageHeight={layout.height}
        imageRadius={look.indicatorRadius ?? RadiusStyle.Small}
        marginHorizontal={isBoxed ? KitSpacing.l : 0}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { borderBottomWidth: 1 },
  /** The borders of neighbouring rows overlap, so that there is one line between them. */
  box: { borderWidth: 1, right: -1, bottom: -1 },
  firstBox: { left: -1 },
});
