import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';

/**
 * Keeps its children directly above the on-screen keyboard. Without a keyboard they stay where the
 * layout puts them. A scroll view around them needs `keyboardShouldPersistTaps`, or a tap on them
 * only closes the keyboard.
 */
export function KitKeyboardAccessoryView({ children }: { children?: ReactNode }) {
  const container = useRef<ComponentRef<typeof View>>(null);
  const [distanceBelow, setDistanceBelow] = useState(0);
  const { height: windowHeight } = useWindowDimensions();

  const measure = () =>
    container.current?.measureInWindow((_x, y, _width, height) =>
      setDistanceBelow(Math.max(0, windowHeight - y - height)),
    );

  return (
    <View ref={container} onLayout={measure}>
      <KeyboardStickyView offset={{ opened: distanceBelow }}>{children}</KeyboardStickyView>
    </View>
  );
}
