import { StyleSheet, View } from 'react-native';

import { KitTouchableIcon } from '../controls/KitTouchableIcon';
import { KitColors, KitSpacing } from '../tokens';
import { KitInput } from './KitInput';

interface KitCounterInputProps {
  value: number;
  onChange(value: number): void;
  min?: number;
  max?: number;
  /** Width of the number field. */
  width?: number;
  'aria-label': string;
}

/** A whole number that people type, or change with a button on each side. */
export function KitCounterInput({
  value,
  onChange,
  min = 0,
  max = 999_999,
  width = 100,
  'aria-label': label,
}: KitCounterInputProps) {
  const change = (next: number) => onChange(Math.min(Math.max(next, min), max));
  const maxLength = String(max).length;
  return (
    <View style={styles.row}>
      <KitTouchableIcon
        name="minus"
        aria-label={`${label} − 1`}
        buttonSize={44}
        disabled={value <= min}
        onPress={() => change(value - 1)}
      />
      <View style={{ width }}>
        <KitInput
          aria-label={label}
          inputMode="numeric"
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
        disabled={value >= max}
        onPress={() => change(value + 1)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.xs },
  number: { textAlign: 'center' },
});
