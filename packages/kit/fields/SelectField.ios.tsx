/*
 * Shows the chosen label in a trigger and keeps the wheel in a modal that the trigger opens. The
 * caller owns the value: the wheel reports each new choice straight to `onValueChange`, so closing
 * the modal neither confirms nor undoes anything. `testID` is taken out of the picker's props, so
 * it marks the trigger and not the wheel, and it is passed on only when set, because an undefined
 * one would erase the trigger's default.
 */
import { useState } from 'react';
import { Keyboard, Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KitSelectStyles } from './KitSelectStyles';
import { KitSelectTrigger } from './KitSelectTrigger';
import { PhonePicker } from './PhonePicker';
import type { SelectFieldProps } from './SelectField';
import { findChosen } from './selectItems';

/** On iOS, the picker slides up from the bottom. A "Done" button above it closes it. */
export function SelectField({
  placeholderTextColor,
  isValid,
  large,
  rightElement,
  onOpen,
  style,
  name,
  testID,
  ...picker
}: SelectFieldProps) {
  const [isOpen, setOpen] = useState(false);
  const { bottom } = useSafeAreaInsets();
  // Shared by the area above the picker, the "Done" button, the escape gesture and the modal's own
  // close request.
  const close = () => setOpen(false);
  // Undefined when no item is chosen. The trigger then shows the placeholder, and its spoken label
  // becomes, for example, "Campus, Select campus".
  const shown = findChosen(picker)?.label;
  return (
    <>
      <KitSelectTrigger
        placeholderTextColor={placeholderTextColor}
        isValid={isValid}
        large={large}
        rightElement={rightElement}
        {...(testID && { testID })}
        aria-label={[name, shown || picker.placeholder].filter(Boolean).join(', ')}
        value={shown}
        placeholder={picker.placeholder}
        active={isOpen}
        style={style?.viewContainer}
        onPress={() => {
          // The keyboard goes first, so that it doesn't stay up together with the wheel.
          Keyboard.dismiss();
          onOpen?.();
          setOpen(true);
        }}
      />
      <Modal
        visible={isOpen}
        transparent
        animationType="slide"
        supportedOrientations={['portrait', 'landscape']}
        onRequestClose={close}>
        <View style={styles.fill} accessibilityViewIsModal onAccessibilityEscape={close}>
          <Pressable accessible={false} style={KitSelectStyles.modalViewTop} onPress={close} />
          <View style={KitSelectStyles.modalViewMiddle}>
            <Pressable role="button" hitSlop={12} onPress={close}>
              {({ pressed }) => (
                <Text
                  allowFontScaling={false}
                  style={[KitSelectStyles.done, pressed && KitSelectStyles.doneDepressed]}>
                  Done
                </Text>
              )}
            </Pressable>
          </View>
          <View style={[KitSelectStyles.modalViewBottom, { paddingBottom: bottom }]}>
            <PhonePicker {...picker} accessibilityLabel={name} />
          </View>
        </View>
      </Modal>
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
