import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { touchHeight } from './KioskButton';
import { KioskInput } from './KioskInput';

interface NotesInputProps extends Pick<ComponentProps<typeof KioskInput>, 'labelStyle'> {
  value: string;
  onChangeText?(text: string): void;
}

export function AllergyNotesInput(props: NotesInputProps) {
  const { t } = useTranslation('profile');
  return <NotesInput label={t('textAllergiesOptional')} marginBottom={KitSpacing.l} {...props} />;
}

export function CareNotesInput(props: NotesInputProps) {
  const { t } = useTranslation('profile');
  return <NotesInput label={t('textCareNotesOptional')} {...props} />;
}

/** Labels have room for so many characters. */
const maxLength = 40;

/** A short note about a child, with the number of characters that are left. */
function NotesInput(props: ComponentProps<typeof KioskInput> & { value: string }) {
  const { t } = useTranslation('check-in');
  return (
    <KioskInput
      autoCorrect
      placeholder={t('placeholderTextNone')}
      // a longer note, written elsewhere, stays whole
      maxLength={Math.max(maxLength, props.value.length)}
      rightIcon={<KitText>{Math.max(0, maxLength - props.value.length)}</KitText>}
      style={styles.field}
      inputStyle={styles.text}
      {...props}
    />
  );
}

const styles = StyleSheet.create({
  // the messages of the fields above are drawn over this one
  field: { width: 552, maxWidth: '100%', zIndex: -1 },
  text: { height: touchHeight, paddingRight: 50 },
});
