/*
 * Renders the login heading, with an icon above it when a URL for one is known.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitAppIcon, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

/** The title, below the icon of the app or another icon. */
export function LoginHeader({ imageUrl }: { imageUrl?: string }) {
  const { t } = useTranslation('auth');
  const { branding } = useShellContext().app;
  // An empty imageUrl also falls through to the branding icon. If there is none either, only the
  // title shows.
  const icon = imageUrl || branding?.mobileIcon;
  return (
    <View style={styles.header}>
      {icon ? <KitAppIcon imageUrl={icon} size={64} /> : null}
      <KitText h1 center role="heading">
        {t('loginHeaderTitle')}
      </KitText>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { alignItems: 'center', gap: KitSpacing.l, marginBottom: KitSpacing.xl },
});
