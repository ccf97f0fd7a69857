import type { ReactNode } from 'react';
import { type StyleProp, TouchableNativeFeedback, View, type ViewStyle } from 'react-native';

import { KitTouchable } from './KitTouchable';

interface PlatformTouchableProps {
  children?: ReactNode;
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
  /** Colour of the highlight. Android has its own. */
  underlayColor?: string;
}

/** A row that answers to a press as the system's own lists do. */
export const PlatformTouchable = ({ children, style, ...props }: PlatformTouchableProps) => (
  <KitTouchable {...props} noRadius background={TouchableNativeFeedback.SelectableBackground?.()}>
    <View style={style}>{children}</View>
  </KitTouchable>
);
