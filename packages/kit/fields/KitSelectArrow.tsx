import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native';

import { KitIcon } from '../icons/KitIcon';

interface KitSelectArrowProps {
  containerStyle?: StyleProp<ViewStyle>;
  onPress?(): void;
}

/** The arrow at the end of a select field. A screen reader and the keyboard meet the field instead. */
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
