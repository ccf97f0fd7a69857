/*
 * Draws the inputs for an adult's name, phone number and email address, and keeps no state of its
 * own. The texts and the list of invalid fields come from the form of the caller, and each
 * keystroke and each blur goes back to it.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitInputValidationMessage } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { fieldLook } from '../inputs/fieldLook';
import { KioskInput } from '../inputs/KioskInput';
import { KitInputPhoneNumber } from '../inputs/KitInputPhoneNumber';
import { NameFields } from '../inputs/NameFields';
import type { AdultForm } from './useAdultForm';

interface AdultFieldsProps {
  form: AdultForm;
  /** For the keyboard's "done" key. */
  onDone(): void;
}

/** The fields for the name and contact data of an adult. */
export function AdultFields({ form, onDone }: AdultFieldsProps) {
  const { t } = useTranslation(['profile', 'check-in']);
  // What the phone and email inputs have in common. `fieldLook` is spread first, so the values and
  // handlers below it win. The look of the input and the message around it depend on the same
  // list, `form.invalid`, so they change together.
  const field = (name: 'phone' | 'email') => ({
    ...fieldLook,
    value: form.texts[name],
    isValid: !form.invalid.includes(name),
    onChangeText: (text: string) => form.change(name, text),
    // Tells the form that the visitor is done with this field, apart from the changes while
    // typing.
    onBlur: () => form.leave(name),
  });

  return (
    <View style={styles.fields}>
      <NameFields form={form} />
      <KitInputValidationMessage
        message={t('check-in:textEnterValidPhoneNumber')}
        isNotValid={form.invalid.includes('phone')}>
        <KitInputPhoneNumber
          {...field('phone')}
          label={t('textPhoneNumber')}
          placeholder={t('textPhoneNumberPlaceholder')}
        />
      </KitInputValidationMessage>
      <KitInputValidationMessage
        message={t('check-in:textEnterValidEmail')}
        isNotValid={form.invalid.includes('email')}>
        <KioskInput
          {...field('email')}
          label={t('textEmailAddress')}
          placeholder={t('textEmailAddressPlaceholder')}
          autoCapitalize="none"
          keyboardType="email-address"
          returnKeyType="done"
          onSubmitEditing={onDone}
        />
      </KitInputValidationMessage>
    </View>
  );
}

const styles = StyleSheet.create({
  /** Their messages are drawn over what follows. */
  fields: { gap: KitSpacing.l, zIndex: 1 },
});
