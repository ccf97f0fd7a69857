/*
 * Draws an icon centred in a round view. The colour and `circleStyle` come from the caller, and
 * `circleStyle` is applied last, so it can override even the computed width and height.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitIcon, type KitIconProps } from '../icons/KitIcon';
import { KitRadius } from '../tokens';

interface KitIconCircleProps extends KitIconProps {
  /** Diameter in points. */
  circleSize: number;
  backgroundColor?: string;
  circleStyle?: StyleProp<ViewStyle>;
}

/** An icon in the middle of a circle. */
export function KitIconCircle(props: KitIconCircleProps) {
  // A `size` from the caller stays in `icon`, which is spread after the default and so wins.
  // Without one, a circle of 40 gets an icon of 20.
  const { circleSize, backgroundColor, circleStyle, ...icon } = props;
  return (
    <View
      style={[
        styles.circle,
        { width: circleSize, height: circleSize, backgroundColor },
        circleStyle,
      ]}>
      <KitIcon size={circleSize / 2} {...icon} />
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', borderRadius: KitRadius.full },
});
