/*
 * Offers sign-in buttons for the providers that the auth context enables for login. A press calls
 * authenticate with the component's props, the chosen provider and the source from the context.
 * One enabled provider gives a single general button; any other number gives a list.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitButton } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { useAuthProvidersFromContext } from '../AuthContext';
import { authenticate } from '../authenticate';
import type { AuthProviderRecord } from '../AuthProviderRecord';
import { useSourceContext } from '../SourceContext';

interface LoginButtonsProps {
  appKey: string;
  customReturnUrl?: string;
  openInNewTab?: boolean;
  targetProvider?: AuthProviderRecord;
}

/** A button for each provider with its own sign-in page. */
export function LoginButtons(signIn: LoginButtonsProps) {
  const { t } = useTranslation('common');
  const { loginEnabledProviders } = useAuthProvidersFromContext();
  const source = useSourceContext();
  const open = (provider: AuthProviderRecord) => authenticate({ ...signIn, provider, source });

  // The phone provider counts here too: with it and one other the length is 2, so the other gets
  // its own named button in the list below.
  if (loginEnabledProviders.length === 1) {
    return (
      <KitButton
        color={KitColors.N1000}
        title={t('buttonTitleLogInOrSignUp')}
        onPress={() => open(loginEnabledProviders[0])}
      />
    );
  }
  // With no enabled providers this is empty, and the view has no buttons.
  const withPage = loginEnabledProviders.filter(
    ({ authproviderid }) => authproviderid !== QUENTERRA_PHONE_AUTH_PROVIDER_ID,
  );
  return (
    <View style={styles.buttons}>
      {withPage.map(provider => (
        <KitButton
          key={provider.authproviderid}
          secondary
          icon={provider.icon as IconName}
          title={`Continue with ${provider.title}`}
          titleStyle={styles.title}
          onPress={() => open(provider)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { gap: KitSpacing.m },
  title: { marginLeft: 10 },
});
