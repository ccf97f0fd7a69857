/*
 * Shows a person's photo, name and email in one row, for guests and signed-in donors alike. The
 * edit button appears only if the caller passes `onEdit`.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitAvatar, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import type { ShellData } from '~/kit/ShellData';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { Box } from './Box';

interface ContactBoxProps {
  name: string;
  /**
   * An empty string counts as no email. The row tests it with a conditional that ends in null,
   * since React Native does not accept a bare string outside a text element.
   */
  email?: string;
  photoUrl?: string;
  /** Adds a button that changes the contact. */
  onEdit?(): void;
}

/** Who gives. */
export function ContactBox({ name, email, photoUrl, onEdit }: ContactBoxProps) {
  const { t } = useTranslation('giving');
  return (
    <Box style={styles.row}>
      <KitAvatar size={36} imageUrl={photoUrl} nickname={name} />
      <View style={styles.texts}>
        <KitText black fontSize={16} numberOfLines={1}>
          {name}
        </KitText>
        {email ? (
          <KitText fontSize={14} color={KitColors.N500} numberOfLines={1}>
            {email}
          </KitText>
        ) : null}
      </View>
      {onEdit && (
        <KitTouchableIcon
          name="edit"
          buttonSize={36}
          aria-label={t('editContact')}
          onPress={onEdit}
        />
      )}
    </Box>
  );
}

/**
 * Passes no `onEdit`, so this contact cannot be changed here. Without a user the name falls back
 * to an empty string.
 */
export const LoggedInUserSummary = ({ user }: { user: ShellData['user'] }) => (
  <ContactBox
    name={user?.profile.fullName ?? ''}
    email={user?.email}
    photoUrl={user?.profile.photoUrl}
  />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m },
  texts: { flex: 1 },
});
