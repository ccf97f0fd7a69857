import type { GestureResponderEvent, KeyDownEvent } from 'react-native';

import type { AccessibilityProps } from './access';

/** The keys that press elements of these roles. react-native-web handles only the other roles. */
const keys: { [Role in string]?: string } = {
  checkbox: ' ',
  link: 'Enter',
  radio: ' ',
  switch: ' ',
  tab: ' ',
};

type Pressable = AccessibilityProps & { onPress?: ((event: GestureResponderEvent) => void) | null };

/** Adds accessibility props and keyboard support to an element that can be pressed. */
export function withAccessibility({ holdsControls: _, ...props }: Pressable) {
  const { role, onPress } = props;
  const key = role && keys[role];
  return {
    ...props,
    onKeyDownCapture(event: KeyDownEvent) {
      const isOwn = event.target === event.currentTarget;
      if (!onPress || !isOwn || event.nativeEvent.key !== key) return;
      event.preventDefault(); // or the space bar would scroll the page
      onPress(event as unknown as GestureResponderEvent);
    },
  };
}
