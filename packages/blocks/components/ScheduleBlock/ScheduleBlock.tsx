/*
 * Places the schedule preview on a page. The outer view takes the insets that the page hands in,
 * and the inner one adds space above and, outside the small size class, padding as wide as the
 * screen's edge spacing.
 */
import { StyleSheet, View } from 'react-native';

import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

import type { BlockProps } from '../../BlockData';
import { SchedulePreview } from './SchedulePreview';

/** The next assignments of the signed-in volunteer. */
export function ScheduleBlock({ insetStyle }: Pick<BlockProps, 'insetStyle'>) {
  const { edgeSpacing } = useScreenContext();
  const { sizeClass } = useSizeClass();
  return (
    <View style={insetStyle}>
      <View
        style={[styles.block, sizeClass !== SizeClass.Small && { paddingHorizontal: edgeSpacing }]}>
        <SchedulePreview />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ block: { marginTop: KitSpacing.xxl } });
