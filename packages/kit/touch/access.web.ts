import type { GestureResponderEvent, KeyDownEvent } from 'react-native';

import type { Access } from './access';

/** react-native-web presses everything else with the keys that people expect. */
const keys: { [Role in string]?: string } = {
  checkbox: ' ',
  link: 'Enter',
  radio: ' ',
  switch: ' ',
  tab: ' ',
};

type Pressable = Access & { onPress?: ((event: GestureResponderEvent) => void) | null };

export function withAccess({ holdsControls: _, ...props }: Pressable) {
  const { role, onPress } = props;
  const key = role && keys[role];
  return {
    ...props,
    onKeyDownCapture(event: KeyDownEvent) {
      const isOwn = event.target === event.currentTarget;
      if (!onPress || !isOwn || event.nativeEvent.key !== key) return;
      event.preventDefault(); // the space bar would scroll
      onPress(event as unknown as GestureResponderEvent);
    },
  };
}
