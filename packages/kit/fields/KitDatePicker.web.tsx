import { useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { unstable_createElement } from 'react-native-web';

import { dateFormats, dateFormatter } from '../dates';
import { KitColors, KitRadius } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';
import { FieldCaption, nameOf } from './FieldCaption';
import { focusRing, noOutline } from './focusRing';
import type { KitDatePickerProps } from './KitDatePickerProps';
import { KitInputValidationMessage } from './KitInputValidationMessage';
import { useFieldText } from './useFieldText';

const toText = (date?: Date | null) => (date ? dateFormatter(date, dateFormats.calendarDay) : '');

/** Midnight in the device's time zone. `new Date(text)` would be midnight in UTC. */
function toDate(text: string) {
  const [year, month, day] = text.split('-').map(Number);
  return new Date(year, month - 1, day);
}

/** A date field. The browser's own calendar opens when it is pressed. */
export function KitDatePicker({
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
}: KitDatePickerProps) {
  const [input, setInput] = useState<HTMLInputElement | null>(null);
  const text = useFieldText(16);
  const colors = useSchemeColors();
  const [isFocused, setFocused] = useState(false);
  /** What people type, which is no valid date until they have typed all of it. */
  const [typed, setTyped] = useState<string>();

  useImperativeHandle(ref, () => ({ closePicker: () => input?.blur() }));

  function change(event: { target: HTMLInputElement }) {
    const { value, validity } = event.target;
    setTyped(value);
    if (value && validity.valid) onChange?.(event, toDate(value));
  }

  const field = unstable_createElement('input', {
    ref: setInput,
    type: 'date',
    'aria-label': nameOf(label),
    'aria-invalid': !isValid,
    testID,
    value: typed ?? toText(date),
    min: toText(minimumDate) || undefined,
    max: toText(maximumDate) || '9999-12-31', // otherwise browsers take years of six digits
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
