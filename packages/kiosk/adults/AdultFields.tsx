import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { fieldLabel } from '~/checkIn/inputs/fieldLabel';
import { touchHeight } from '~/checkIn/inputs/KioskButton';
import { KioskInput } from '~/checkIn/inputs/KioskInput';
import { KitInputPhoneNumber } from '~/checkIn/inputs/KitInputPhoneNumber';
import { KitInputValidationMessage } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import type { AdultField, AdultForm } from './useAdultForm';

interface AdultFieldsProps {
  form: AdultForm;
  /** For the keyboard's "done" key. */
  onDone(): void;
}

/** The fields for the name and contact data of an adult. */
export function AdultFields({ form, onDone }: AdultFieldsProps) {
  const { t } = useTranslation(['profile', 'check-in']);
  const messages: Record<AdultField, string> = {
    firstName: t('check-in:textRequiredFirstname'),
    lastName: t('check-in:textRequiredLastname'),
    phone: t('check-in:textEnterValidPhoneNumber'),
    email: t('check-in:textEnterValidEmail'),
  };
  const message = (name: AdultField) => ({
    message: messages[name],
    isNotValid: form.invalid.includes(name),
  });
  const field = (name: AdultField) => ({
    value: form.texts[name],
    isValid: !form.invalid.includes(name),
    onChangeText: (text: string) => form.change(name, text),
    onBlur: () => form.leave(name),
    labelStyle: fieldLabel,
    inputStyle: styles.input,
  });

  return (
    <View style={styles.fields}>
      <View style={styles.names}>
        <View style={styles.name}>
          <KitInputValidationMessage {...message('firstName')}>
            <KioskInput
              {...field('firstName')}
              autoFocus
              label={t('textName')}
              aria-label={`${t('textName')}, ${t('textFirst')}`}
              placeholder={t('textFirst')}
            />
          </KitInputValidationMessage>
        </View>
        <View style={styles.name}>
          <KitInputValidationMessage {...message('lastName')}>
            <KioskInput
              {...field('lastName')}
              aria-label={`${t('textName')}, ${t('textLast')}`}
              placeholder={t('textLast')}
            />
          </KitInputValidationMessage>
        </View>
      </View>
      <KitInputValidationMessage {...message('phone')}>
        <KitInputPhoneNumber
          {...field('phone')}
          label={t('textPhoneNumber')}
          placeholder={t('textPhoneNumberPlaceholder')}
        />
      </KitInputValidationMessage>
      <KitInputValidationMessage {...message('email')}>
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
  names: { flexDirection: 'row', alignItems: 'flex-end', gap: KitSpacing.l, zIndex: 1 },
  name: { flex: 1 },
  input: { height: touchHeight },
});
