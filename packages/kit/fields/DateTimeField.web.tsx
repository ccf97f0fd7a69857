import { useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { unstable_createElement } from 'react-native-web';

import { dateFormats, dateFormatter } from '../dates';
import { KitColors, KitRadius } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';
import type { DateTimeFieldProps } from './DateTimeFieldProps';
import { FieldCaption, nameOf } from './FieldCaption';
import { focusRing, noOutline } from './focusRing';
import { KitInputValidationMessage } from './KitInputValidationMessage';
import { useFieldText } from './useFieldText';

const formats = { date: dateFormats.calendarDay, time: dateFormats.clockTime };

/** In the device's time zone. `new Date(text)` would be midnight in UTC. */
function toDate(text: string, mode: DateTimeFieldProps['mode']) {
  const [first, second, third] = text.split(/\D/).map(Number);
  return mode === 'date' ? new Date(first, second - 1, third) : new Date(2000, 0, 1, first, second);
}

/** A date or time field. The browser's own picker opens when it is pressed. */
export function DateTimeField({
  mode,
  date,
  onChange,
  label,
  labelStyle,
  minimumDate,
  maximumDate,
  isValid = true,
  errorLabel,
  validationStyle,
  style,
  testID,
  ref,
  ...props
}: DateTimeFieldProps) {
  const [input, setInput] = useState<HTMLInputElement | null>(null);
  const text = useFieldText(16);
  const colors = useSchemeColors();
  const [isFocused, setFocused] = useState(false);
  /** What people type, which is no valid date until they have typed all of it. */
  const [typed, setTyped] = useState<string>();

  const toText = (time?: Date | null) => (time ? dateFormatter(time, formats[mode]) : '');

  useImperativeHandle(ref, () => ({ closePicker: () => input?.blur() }));

  function change(event: { target: HTMLInputElement }) {
    const { value, validity } = event.target;
    setTyped(value);
    if (value && validity.valid) onChange?.(event, toDate(value, mode));
  }

  const field = unstable_createElement('input', {
    ref: setInput,
    type: mode,
    'aria-label': props['aria-label'] ?? nameOf(label),
    'aria-invalid': !isValid,
    testID,
    value: typed ?? toText(date),
    min: toText(minimumDate) || undefined,
    // without a maximum, browsers accept years with six digits
    max: toText(maximumDate) || (mode === 'date' ? '9999-12-31' : undefined),
    onChange: change,
    onClick: () => input?.showPicker?.(),
    onFocus: () => setFocused(true),
    onBlur() {
      setFocused(false);
      setTyped(undefined); // shows the last valid date again
    },
    style: [text, styles.input, noOutline],
  });

  return (
    <View style={style}>
      <FieldCaption label={label} labelStyle={labelStyle} />
      <KitInputValidationMessage message={errorLabel ?? undefined} messageStyle={validationStyle}>
        <View
          style={[
            styles.box,
            isFocused && [styles.focused, focusRing(isValid)],
            !isValid && { borderColor: colors.danger },
          ]}>
          {field}
        </View>
      </KitInputValidationMessage>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 44,
    borderWidth: 1,
    borderColor: KitColors.N100,
    borderRadius: KitRadius.m,
    backgroundColor: KitColors.N0,
  },
  focused: { borderColor: KitColors.N900 },
  input: {
    flex: 1,
    width: '100%',
    paddingHorizontal: 14,
    borderWidth: 0,
    backgroundColor: 'transparent',
    // the calendar has the colours of the field, also on a dark page
    ...({ boxSizing: 'border-box', colorScheme: 'light' } as object),
  },
});
