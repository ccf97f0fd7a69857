/*
 * Shows the name, logo and contact lines of the current organisation, all read from the shell's
 * context, so the component takes no props and describes the current app rather than a particular
 * gift.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitAvatar, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { AccountSection } from './AccountSection';

/** The church that has received a gift. */
export function Recipient() {
  const { t } = useTranslation('giving');
  const { title, phone, address, branding } = useShellContext().app;
  const colors = useSchemeColors();
  // Missing parts become undefined or empty and are filtered out below. With a phone but no
  // address only the phone is left; with an address the last line reads like "Austin, TX 78701".
  const lines = [
    phone,
    address?.street,
    address && `${address.city}, ${address.state} ${address.postal_code}`,
  ];
  return (
    <AccountSection title={t('recipient')}>
      <View style={[styles.row, { borderColor: colors.border }]}>
        <KitAvatar size={36} imageUrl={branding?.brandLogo} nickname={title} />
        <View>
          <KitText color={colors.text}>{title}</KitText>
          {lines.filter(Boolean).map(line => (
            <KitText key={line} fontSize={14}>
              {line}
            </KitText>
          ))}
        </View>
      </View>
    </AccountSection>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: KitSpacing.m,
    paddingBottom: KitSpacing.xl,
    borderBottomWidth: 1,
  },
});
