/*
 * Builds both fields from one list, while the form of the caller holds the texts and decides which
 * names are invalid. Changes go to `form.change` and blurs to `form.leave`; a name in
 * `form.invalid` shows its message and marks its field.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { Fields } from '~/kit/fields/useFields';
import { KitInputValidationMessage } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { fieldLook } from './fieldLook';
import { KioskInput } from './KioskInput';

/** The first and the last name, side by side. The first one has the focus. */
export function NameFields({ form }: { form: Fields<'firstName' | 'lastName'> }) {
  const { t } = useTranslation(['profile', 'check-in']);
  // Key in the form, placeholder and message. `as const` keeps the keys literal, so that they can
  // index `form.texts`.
  const fields = [
    ['firstName', t('textFirst'), t('check-in:textRequiredFirstname')],
    ['lastName', t('textLast'), t('check-in:textRequiredLastname')],
  ] as const;
  return (
    <View style={styles.names}>
      {fields.map(([name, placeholder, message]) => (
        <View key={name} style={styles.name}>
          <KitInputValidationMessage message={message} isNotValid={form.invalid.includes(name)}>
            <KioskInput
              {...fieldLook}
              autoFocus={name === 'firstName'}
              label={name === 'firstName' ? t('textName') : undefined}
              aria-label={`${t('textName')}, ${placeholder}`}
              placeholder={placeholder}
              value={form.texts[name]}
              isValid={!form.invalid.includes(name)}
              onChangeText={text => form.change(name, text)}
              onBlur={() => form.leave(name)}
            />
          </KitInputValidationMessage>
        </View>
      ))}
    </View>
  );
}

/**
 * Only the first field has a caption, so the row aligns the lower edges. The `zIndex` keeps
 * messages above the fields that follow.
 */
const styles = StyleSheet.create({
  names: { flexDirection: 'row', alignItems: 'flex-end', gap: KitSpacing.l, zIndex: 1 },
  name: { flex: 1 },
});
