/*
 * Shows a whole number between two buttons that lower or raise it by one. Buttons and typed text
 * both go through `change`, which brings the number within the limits, stores it and reports it. A
 * given `value` takes precedence over the stored number, so the caller must pass the reported one
 * back.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitTouchableIcon } from '../controls/KitTouchableIcon';
import { KitColors, KitSpacing } from '../tokens';
import { KitInput } from './KitInput';

interface KitCounterInputProps {
  /** Without it, the field keeps a number of its own. */
  value?: number;
  onChange?(value: number): void;
  min?: number;
  max?: number;
  disabled?: boolean;
  /** Width of the number field. */
  width?: number;
  'aria-label': string;
}

/** A whole number that people type, or change with a button on each side. */
export function KitCounterInput({
  value: given,
  onChange,
  min = 0,
  max = 999_999,
  disabled = false,
  width = 100,
  'aria-label': label,
}: KitCounterInputProps) {
  const [own, setOwn] = useState(0);
  // `??` keeps a given 0, which `||` would replace with the field's own number.
  const value = given ?? own;
  function change(next: number) {
    // An emptied field arrives here as 0, which a higher `min` raises.
    const allowed = Math.min(Math.max(next, min), max);
    setOwn(allowed);
    onChange?.(allowed);
  }
  // Digits beyond this length are cut off before the limits apply: with a `max` of 50, the text
  // 123 is read as 12, and not lowered to 50.
  const maxLength = String(max).length;
  return (
    <View style={styles.row}>
      <KitTouchableIcon
        name="minus"
        aria-label={`${label} − 1`}
        buttonSize={44}
        disabled={disabled || value <= min}
        testID="kit-touchable-icon-minus"
        onPress={() => change(value - 1)}
      />
      <View style={{ width }}>
        <KitInput
          aria-label={label}
          inputMode="numeric"
          editable={!disabled}
          testID="kit-input"
          maxLength={maxLength}
          value={String(value)}
          onChangeText={text => change(Number(text.replace(/\D/g, '').slice(0, maxLength)))}
          inputStyle={[styles.number, { color: value ? KitColors.N900 : KitColors.N500 }]}
        />
      </View>
      <KitTouchableIcon
        name="plus"
        aria-label={`${label} + 1`}
        buttonSize={44}
        disabled={disabled || value >= max}
        testID="kit-touchable-icon-plus"
        onPress={() => change(value + 1)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.xs },
  number: { textAlign: 'center' },
});
