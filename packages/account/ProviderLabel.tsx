/*
 * Shows, centred, the icon of the sign-in provider, a sentence with its title, and the e-mail
 * address of the user. A provider whose icon is called 'email' gets no icon.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { AccountBlockProps } from './AccountBlockProps';

/** Names the provider that the user has signed in with. */
export function ProviderLabel({
  loggedInAuthProvider,
  email,
}: Pick<AccountBlockProps, 'loggedInAuthProvider' | 'email'>) {
  const { t } = useTranslation('blocks');
  const colors = useSchemeColors();
  // The empty object keeps this from throwing when there is no provider. The brand colour is used
  // only if the colour is undefined; a null would be passed on as it is.
  const { title, icon, color = KitColors.brand } = loggedInAuthProvider ?? {};
  return (
    <View style={styles.label}>
      {icon !== 'email' && <KitIcon name={icon as IconName} size={36} color={color} />}
      <KitText bold color={colors.text}>
        {t('loggedIn', { provider: title })}
      </KitText>
      <KitText>{email}</KitText>
    </View>
  );
}

const styles = StyleSheet.create({ label: { alignItems: 'center' } });
