/*
 * Shows a read-only input that acts as a button and opens the platform's date or time picker.
 * Android gets its own dialog. On iOS the field is measured first, and the resulting position both
 * places the card and, by being set, makes the modal visible; clearing it closes the modal.
 */
import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { type ComponentRef, useImperativeHandle, useRef, useState } from 'react';
import {
  Modal,
  Platform,
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';

import { useThemeContext } from '../ThemeContext';
import { KitColors, KitShadow, KitSpacing } from '../tokens';
import type { DateTimeFieldProps } from './DateTimeFieldProps';
import { KitInput } from './KitInput';
import { KitInputValidationMessage } from './KitInputValidationMessage';

/** The most that the pickers of iOS need. */
const pickerHeights = { date: 350, time: 216 };
/**
 * Assumed for both modes when the card is kept within the window; the card itself isn't given this
 * width.
 */
const pickerWidth = 330;

/** A distance from the edge of the window that leaves this much for a picker. */
const fit = (distance: number, space: number) => Math.max(0, Math.min(distance, space));

/** A field that opens the platform's picker when it is pressed: on iOS below or above the field. */
export function DateTimeField({
  mode,
  placeholder,
  text,
  date,
  onChange,
  onShowPicker,
  label,
  labelStyle,
  minimumDate,
  maximumDate,
  isValid,
  errorLabel,
  validationStyle,
  style,
  testID,
  ref,
  ...props
}: DateTimeFieldProps) {
  const { theme } = useThemeContext();
  const window = useWindowDimensions();
  const field = useRef<ComponentRef<typeof View>>(null);
  /** The position of the open picker on iOS. */
  const [position, setPosition] = useState<ViewStyle>();
  const closePicker = () => setPosition(undefined);
  useImperativeHandle(ref, () => ({ closePicker }));

  const picker = { minimumDate, maximumDate, onValueChange: onChange, mode } as const;

  function open() {
    if (Platform.OS === 'android') {
      // Returns before any position is set, so the modal below stays closed on Android. Without a
      // date the dialog starts at the minimum date, or else at the current time.
      return DateTimePickerAndroid.open({ ...picker, value: date ?? minimumDate ?? new Date() });
    }
    if (!date) onShowPicker?.();
    // The frame arrives in a callback, in window coordinates, which suit a modal that fills the
    // window.
    field.current?.measureInWindow((left, top, width, height) => {
      const bottom = top + height;
      const isInUpperHalf = bottom < window.height / 2;
      // Negative in a window narrower than the picker: 320 - 330 = -10. fit then returns 0, so the
      // picker begins at the edge.
      const sideSpace = window.width - pickerWidth;
      const space = window.height - pickerHeights[mode];
      // Right and bottom count from the opposite edges. With a window height of 800 and a field at
      // top 500, a calendar gets bottom 300, within the 450 that are free, so it ends where the
      // field begins.
      setPosition({
        // a time field often stands at the right, and is narrower than its picker
        ...(mode === 'time'
          ? { right: fit(window.width - left - width, sideSpace) }
          : { left: fit(left, sideSpace) }),
        ...(isInUpperHalf
          ? { top: fit(bottom + KitSpacing.xs, space) }
          : { bottom: fit(window.height - top, space) }),
      });
    });
  }

  // Choosing a value on iOS doesn't close the modal here. A press outside the card does, as does
  // closePicker, which the parent can call through the ref.
  return (
    <View style={style}>
      <KitInputValidationMessage message={errorLabel ?? undefined} messageStyle={validationStyle}>
        <Pressable
          ref={field}
          role="button"
          aria-label={props['aria-label'] ?? label}
          onPress={open}>
          <KitInput
            label={label}
            labelStyle={labelStyle}
            isValid={isValid}
            testID={testID}
            editable={false}
            outline
            placeholder={placeholder}
            value={text}
          />
        </Pressable>
      </KitInputValidationMessage>
      <Modal
        visible={Boolean(position)}
        transparent
        supportedOrientations={['portrait', 'landscape']}
        onRequestClose={closePicker}>
        <Pressable accessible={false} style={styles.screen} onPress={closePicker}>
          <View style={[KitShadow.l, styles.card, position]}>
            <DateTimePicker
              {...picker}
              testID={testID}
              value={date ?? new Date()}
              display={mode === 'date' ? 'inline' : 'spinner'}
              themeVariant={theme === 'dark' ? 'dark' : 'light'}
            />
          </View>
        </Pressable>
      </Modal>
    </View>
  );
}

/**
 * The absolute card takes its offsets from the pressable area, which fills the modal.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  card: { position: 'absolute', borderRadius: 13, backgroundColor: KitColors.N0 },
});
