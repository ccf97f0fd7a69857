/*
 * Renders a pressable label that shows whether it is active, pressed or disabled. The parent owns
 * the active state, and a press on the active tab still calls `onPress`. Text gets its weight and
 * colour here, while other content is shown as it is and has to show the active state itself.
 */
import { Children, type ReactNode } from 'react';
import { Platform, Pressable, StyleSheet } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitRadius, KitSpacing } from '../tokens';

interface KitTabProps {
  /** "tab" inside a `tablist`, as in `KitTabGroup`. */
  role?: 'button' | 'tab';
  active?: boolean;
  disabled?: boolean;
  onPress?(): void;
  fontSize?: number;
  children?: ReactNode;
}

/** One tab of a row of tabs. */
export function KitTab({
  role = 'button',
  active = false,
  disabled,
  onPress,
  fontSize = 18,
  children,
}: KitTabProps) {
  // Strings and numbers count as text, so `Past ({3})` does with its three children. A single
  // React element is an object and makes the whole content go unwrapped. `toArray` leaves out null
  // and booleans, and an empty list counts as text.
  const isText = Children.toArray(children).every(child => typeof child !== 'object');
  return (
    <Pressable
      role={role}
      // in browsers, aria-selected is not valid on a button
      {...(Platform.OS === 'web' && role === 'button'
        ? { 'aria-pressed': active }
        : { 'aria-selected': active })}
      onPress={onPress}
      disabled={disabled}
      style={({ pressed }) => [
        styles.tab,
        active && styles.active,
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}>
      {isText ? (
        <KitText bold={active} fontSize={fontSize} color={active ? KitColors.N900 : KitColors.N500}>
          {children}
        </KitText>
      ) : (
        children
      )}
    </Pressable>
  );
}

/**
 * Later styles win in the order tab, active, pressed, disabled: an active tab keeps its thicker
 * border while it is pressed, and only its background changes.
 */
const styles = StyleSheet.create({
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: KitSpacing.s,
    paddingHorizontal: KitSpacing.l,
    borderBottomWidth: 1,
    borderBottomColor: KitColors.N150,
    borderTopLeftRadius: KitRadius.m,
    borderTopRightRadius: KitRadius.m,
    backgroundColor: KitColors.N0,
    userSelect: 'none',
  },
  active: { borderBottomWidth: 2, borderBottomColor: KitColors.N900 },
  pressed: { backgroundColor: KitColors.N100, transform: [{ scale: 0.95 }] },
  disabled: { opacity: 0.5 },
});
