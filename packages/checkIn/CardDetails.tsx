/*
 * Renders the text part of a person's card: the full name, then a table of candidate rows of which
 * only those marked as shown become lines. Whether a row appears and what it says are decided
 * apart, so a shown row without a value carries a fallback text instead of vanishing.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import type { PeopleProfile } from '~/service/PeopleService';

import { getFullName } from './households';

export interface CardDetailsProps {
  profile: PeopleProfile;
  /**
   * Brings the care and allergy rows, even when the profile has no notes.
   */
  isChild?: boolean;
  /** The title of the chosen session. */
  session?: string;
  /**
   * Without a session title the row still appears, with the text for no session.
   */
  showSession?: boolean;
  /** Shown if it is given. What somebody doesn't have is an empty text. */
  contact?: { phone: string; email: string };
}

/** The name of a person, and one line for each detail. */
export function CardDetails({ isSmall, ...props }: CardDetailsProps & { isSmall: boolean }) {
  // Keys without a prefix are looked up in the first namespace, profile.
  const { t } = useTranslation(['profile', 'check-in']);
  const colors = useSchemeColors();
  const { contact } = props;
  const { care_notes, allergy_notes } = props.profile;

  // an empty text counts as missing
  const rows: [isShown: boolean | undefined, icon: IconName, text: string][] = [
    [props.showSession, 'classroom', props.session || t('check-in:textNoSession')],
    [Boolean(contact), 'phone', contact?.phone || t('textNoPhoneNumber')],
    [Boolean(contact), 'email', contact?.email || t('textNoEmail')],
    [props.isChild, 'heart', care_notes || t('textNoCareNotes')],
    [props.isChild, 'allergies', allergy_notes || t('textNoAllergies')],
  ];

  // The icon is also the key of its row, so two rows must not share one.
  return (
    <>
      <KitText bold color={colors.text} fontSize={isSmall ? 14 : 20} numberOfLines={1}>
        {getFullName(props.profile)}
      </KitText>
      {rows.map(
        ([isShown, icon, text]) =>
          isShown && (
            <View key={icon} style={styles.row}>
              <KitIcon name={icon} size={isSmall ? 14 : 18} color={colors.textSecondary} />
              <KitText fontSize={isSmall ? 14 : 18} numberOfLines={1} style={styles.text}>
                {text}
              </KitText>
            </View>
          ),
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  text: { flex: 1 },
});
