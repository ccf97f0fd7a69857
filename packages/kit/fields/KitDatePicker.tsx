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

import { toNumericDay } from '../dates';
import { useThemeContext } from '../ThemeContext';
import { KitColors, KitShadow, KitSpacing } from '../tokens';
import type { KitDatePickerProps } from './KitDatePickerProps';
import { KitInput } from './KitInput';
import { KitInputValidationMessage } from './KitInputValidationMessage';

/** A date field. A press opens the platform's calendar: on iOS below or above the field. */
export function KitDatePicker({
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
}: KitDatePickerProps) {
  const { theme } = useThemeContext();
  const window = useWindowDimensions();
  const field = useRef<ComponentRef<typeof View>>(null);
  /** The position of the open calendar on iOS. */
  const [position, setPosition] = useState<ViewStyle>();
  const closePicker = () => setPosition(undefined);
  useImperativeHandle(ref, () => ({ closePicker }));

  const picker = { minimumDate, maximumDate, onValueChange: onChange, mode: 'date' } as const;

  function open() {
    if (Platform.OS === 'android') {
      return DateTimePickerAndroid.open({ ...picker, value: date ?? minimumDate ?? new Date() });
    }
    if (!date) onShowPicker?.();
    field.current?.measureInWindow((left, top, _width, height) => {
      const bottom = top + height;
      const isInUpperHalf = bottom < window.height / 2;
      setPosition({
        left,
        ...(isInUpperHalf ? { top: bottom + KitSpacing.xs } : { bottom: window.height - top }),
      });
    });
  }

  return (
    <View style={style}>
      <KitInputValidationMessage message={errorLabel ?? undefined} messageStyle={validationStyle}>
        <Pressable ref={field} role="button" aria-label={label} onPress={open}>
          <KitInput
            {...{ label, labelStyle, isValid, testID }}
            editable={false}
            outline
            placeholder="MM/DD/YYYY"
            value={date ? toNumericDay(date) : ''}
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
              display="inline"
              themeVariant={theme === 'dark' ? 'dark' : 'light'}
            />
          </View>
        </Pressable>
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  card: { position: 'absolute', borderRadius: 13, backgroundColor: KitColors.N0 },
});
