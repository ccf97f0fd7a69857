import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native';

import { KitIcon } from '../icons/KitIcon';

interface KitSelectArrowProps {
  containerStyle?: StyleProp<ViewStyle>;
  onPress?(): void;
}

/** The arrow of a select field. Screen readers and the keyboard skip it and use the field. */
export const KitSelectArrow = ({ containerStyle, onPress }: KitSelectArrowProps) => (
  <TouchableOpacity
    testID="icon_container"
    aria-hidden
    focusable={false}
    disabled={!onPress}
    onPress={onPress}
    style={containerStyle}>
    <KitIcon name="arrow-down" size={20} />
  </TouchableOpacity>
);
