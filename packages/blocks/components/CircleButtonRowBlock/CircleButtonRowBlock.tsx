import { StyleSheet, View } from 'react-native';

import { getSpacing, useScreenContext } from '~/kit/sizes/ScreenContext';
import { KitSpacing } from '~/kit/tokens';

import type { BlockProps } from '../../BlockData';
import { CircleButton, type CircleButtonData } from './CircleButton';

interface CircleButtonRowBlockProps extends BlockProps {
  buttons?: CircleButtonData[];
  horizontal?: boolean;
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
  const { edgeSpacing } = useScreenContext({ fixedSpacingType: horizontalSpacing });
  const margins = {
    marginTop: 3 * KitSpacing.xxs + (getSpacing(topSpacing) ?? 0),
    marginBottom: 3 * KitSpacing.xxs + (getSpacing(bottomSpacing) ?? 0),
  };
  return (
    <View style={[margins, insetStyle]}>
      <View style={[horizontal ? styles.row : styles.column, { marginHorizontal: edgeSpacing }]}>
        {buttons.map((button, index) => (
          <CircleButton key={index} item={button} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-around' },
  column: { alignItems: 'center', gap: KitSpacing.m },
});
