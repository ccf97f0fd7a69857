import type { ReactNode } from 'react';
import { type StyleProp, TouchableNativeFeedback, View, type ViewStyle } from 'react-native';

import type { AccessibilityProps } from './access';
import { KitTouchable } from './KitTouchable';

interface PlatformTouchableProps extends AccessibilityProps {
  children?: ReactNode;
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
  /** Highlight colour. Android ignores it. */
  underlayColor?: string;
}

/** A row with the touch feedback of the system's own lists. */
export const PlatformTouchable = ({ children, style, ...props }: PlatformTouchableProps) => (
  <KitTouchable {...props} noRadius background={TouchableNativeFeedback.SelectableBackground?.()}>
    <View style={style}>{children}</View>
  </KitTouchable>
);
