/*
 * Collects and checks the contact data of a donor. The form is controlled: each change hands over
 * a full copy of the data with one field replaced, still untrimmed. Trimming is left to the code
 * that takes the data on, because doing it during typing would swallow the blank in a name such as
 * "Mary Ann".
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { isValidEmail } from '~/kit/forms/isValidEmail';
import { KitInput } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import type { DonorData } from '../hooks/useSubmitGifts';

/**
 * Serves as a shared start value. The form spreads it into new objects and doesn't write to it, so
 * it stays empty.
 */
export const noDonorData: DonorData = { firstName: '', lastName: '', email: '' };

/** Phones add a blank after a suggested word. */
export const trimDonorData = ({ firstName, lastName, email }: DonorData): DonorData => ({
  firstName: firstName.trim(),
  lastName: lastName.trim(),
  email: email.trim(),
});

export function isCompleteDonorData(data: DonorData) {
  const { firstName, lastName, email } = trimDonorData(data);
  // Judges the trimmed data: a name of blanks alone fails, while a blank after the e-mail address
  // does no harm. The caller still holds the untrimmed data and has to trim it before use.
  return Boolean(firstName && lastName) && isValidEmail(email) && !email.startsWith('!');
}

interface GuestContactFormProps {
  value: DonorData;
  onChange(data: DonorData): void;
}

/** The name and e-mail address of a donor without an account. */
export function GuestContactForm({ value, onChange }: GuestContactFormProps) {
  const { t } = useTranslation('giving');
  return (
    <View style={styles.form}>
      <View style={styles.names}>
        <KitInput
          autoFocus
          label={t('name')}
          aria-label={t('firstName')}
          placeholder={t('firstName')}
          autoComplete="given-name"
          value={value.firstName}
          onChangeText={firstName => onChange({ ...value, firstName })}
          style={styles.half}
        />
        <KitInput
          label=" "
          aria-label={t('lastName')}
          placeholder={t('lastName')}
          autoComplete="family-name"
          value={value.lastName}
          onChangeText={lastName => onChange({ ...value, lastName })}
          style={styles.half}
        />
      </View>
      <KitInput
        label={t('email')}
        placeholder={t('emailAddress')}
        autoComplete="email"
        autoCapitalize="none"
        inputMode="email"
        value={value.email}
        onChangeText={email => onChange({ ...value, email })}
      />
    </View>
  );
}

/**
 * Both name fields take half of the row, and the blank label of the second keeps it level with the
 * first.
 */
const styles = StyleSheet.create({
  form: { gap: KitSpacing.l },
  names: { flexDirection: 'row', gap: KitSpacing.m },
  half: { flex: 1 },
});
