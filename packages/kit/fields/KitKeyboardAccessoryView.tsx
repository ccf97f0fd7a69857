import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';

/**
 * Stays on top of the keyboard and moves with it. While there is none, as with a keyboard of keys,
 * the children stand where the screen has them. Inside a scroll view, that one must let taps through
 * (`keyboardShouldPersistTaps`).
 */
export function KitKeyboardAccessoryView({ children }: { children?: ReactNode }) {
  const place = useRef<ComponentRef<typeof View>>(null);
  const [distanceBelow, setDistanceBelow] = useState(0);
  const { height: windowHeight } = useWindowDimensions();

  const measure = () =>
    place.current?.measureInWindow((_x, y, _width, height) =>
      setDistanceBelow(Math.max(0, windowHeight - y - height)),
    );

  return (
    <View ref={place} onLayout={measure}>
      <KeyboardStickyView offset={{ opened: distanceBelow }}>{children}</KeyboardStickyView>
    </View>
  );
}
