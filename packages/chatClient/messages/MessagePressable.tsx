import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { onEnter } from './onEnter';

interface MessagePressableProps {
  /** Opens the menu of the message. In browsers Enter opens it, too. */
  onLongPress?(): void;
  /** True for a message that has a menu, or gets one later. Default: whether it has `onLongPress`. */
  isPressable?: boolean;
  children: ReactNode;
}

/** A message in a `MessageList`. */
export function MessagePressable({
  onLongPress,
  isPressable = Boolean(onLongPress),
  children,
}: MessagePressableProps) {
  const colors = useSchemeColors();
  if (!isPressable) {
    return (
      <View {...onEnter()} style={styles.row}>
        {children}
      </View>
    );
  }
  return (
    <Pressable
      onLongPress={onLongPress}
      {...onEnter(onLongPress)}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: colors.hovered }]}>
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: KitSpacing.m,
    paddingVertical: KitSpacing.s,
    paddingHorizontal: KitSpacing.l,
  },
});
