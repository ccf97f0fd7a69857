import { StyleSheet, View } from 'react-native';

import { getSpacing, useScreenContext } from '~/kit/sizes/ScreenContext';
import { KitSpacing } from '~/kit/tokens';

import type { BlockProps } from '../../BlockData';
import { CircleButton, type CircleButtonData } from './CircleButton';

interface CircleButtonRowBlockProps extends BlockProps {
  buttons?: CircleButtonData[];
  horizontal?: boolean;
}

/**
 * How many buttons fit side by side without their titles touching. Titles break only between words.
 * The buttons are spread evenly: if only three of four fit, there are two in each row.
 */
function countPerRow(buttons: CircleButtonData[], width: number) {
  const words = buttons.flatMap(({ title }) => title?.split(' ') ?? []);
  const letterWidth = 7; // about the average in a font of 14 points
  const widest = letterWidth * Math.max(6, ...words.map(word => word.length)) + KitSpacing.xs;
  const fitting = Math.max(1, Math.floor(width / widest));
  return Math.ceil(buttons.length / Math.ceil(buttons.length / fitting)) || 1;
}

/** A row or column of round buttons. */
export function CircleButtonRowBlock({
  buttons = [],
  horizontal = true,
  topSpacing,
  bottomSpacing,
  horizontalSpacing,
  insetStyle,
}: CircleButtonRowBlockProps) {
  const { edgeSpacing, viewPortWidth } = useScreenContext({ fixedSpacingType: horizontalSpacing });
  const perRow = horizontal ? countPerRow(buttons, viewPortWidth - 2 * edgeSpacing) : 1;
  const margins = {
    marginTop: 3 * KitSpacing.xxs + (getSpacing(topSpacing) ?? 0),
    marginBottom: 3 * KitSpacing.xxs + (getSpacing(bottomSpacing) ?? 0),
  };
  return (
    <View style={[margins, insetStyle]}>
      <View style={[horizontal ? styles.row : styles.column, { marginHorizontal: edgeSpacing }]}>
        {buttons.map((button, index) => (
          <View key={index} style={{ width: `${100 / perRow}%` }}>
            <CircleButton item={button} />
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    rowGap: KitSpacing.m,
  },
  column: { gap: KitSpacing.m },
});
