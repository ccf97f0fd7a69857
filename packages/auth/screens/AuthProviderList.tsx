import { type ReactNode, useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { QUENTERRA_AUTH_PROVIDER_ID, QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { StartLoader, StartLoaderProvider } from '~/kit/loader/StartStates';
import { OnWhite } from '~/kit/OnWhite';
import { RootMessages } from '~/kit/overlays/RootMessages';
import { IsInRoot } from '~/kit/RootWrapper';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { AuthContextProvider, useAuth } from '../AuthContext';
import { GoogleCaptchaProvider } from '../captcha/GoogleCaptchaProvider';
import type { PhoneIdentity, Recipient, SentCode } from '../codes/OneTimeCode';
import { AuthFooter } from '../components/AuthFooter';
import { LoginButtons } from '../components/LoginButtons';
import { LoginHeader } from '../components/LoginHeader';
import { LoginWithPhone } from '../components/LoginWithPhone';
import { TermsNotice } from '../components/TermsNotice';
import { UnknownProviders } from '../components/UnknownProviders';
import { AuthenticatorNotFoundScreen } from './AuthenticatorNotFoundScreen';
import { VerifyCodeScreen } from './VerifyCodeScreen';

export interface AuthProviderListProps {
  appKey: string;
  /** The provider whose token the app needs. Default: the platform's own provider. */
  targetAuthProviderId?: string;
  /** In browsers: the URL to which the provider's sign-in page redirects. */
  customReturnUrl?: string;
  /** Replaces the app's icon and the title. */
  customHeader?: ReactNode;
  /** The URL of an icon that replaces the app's own. */
  appBrandingUrl?: string;
  /** In browsers: opens the provider's sign-in page in a popup. */
  openInNewTab?: boolean;
  showFooter?: boolean;
}

/** The steps of a sign-in by code: the form, the code, and the name and e-mail of a new user. */
type SignInFlowState =
  | { step: 'list' }
  | { step: 'code'; recipient: Recipient; sent: SentCode }
  | { step: 'account'; phone: PhoneIdentity };

/** The sign-in form, with all auth providers that the app offers. */
export function AuthProviderList(props: AuthProviderListProps) {
  const { isAuthReady } = useAuth();
  const { orgKey } = useShellContext().app;
  const isInRoot = useContext(IsInRoot);
  const list = (
    <>
      <SignIn {...props} />
      {!isInRoot && <RootMessages />}
    </>
  );
  if (isAuthReady) return list;
  // a web page can show this form without a root, and then there is no `AuthContext`
  return (
    <StartLoaderProvider>
      <AuthContextProvider
        appKey={props.appKey}
        app={{ org_key: orgKey }}
        waiting={<StartLoader />}>
        {list}
      </AuthContextProvider>
    </StartLoaderProvider>
  );
}

function SignIn({
  appKey,
  targetAuthProviderId = QUENTERRA_AUTH_PROVIDER_ID,
  customReturnUrl,
  customHeader,
  appBrandingUrl,
  openInNewTab,
  showFooter = true,
}: AuthProviderListProps) {
  const auth = useAuth();
  const { providers, loginEnabledProviders } = auth;
  const [flow, setFlow] = useState<SignInFlowState>({ step: 'list' });

  const find = (id?: string) => providers.find(({ authproviderid }) => authproviderid === id);
  const hasPhone = Boolean(find(QUENTERRA_PHONE_AUTH_PROVIDER_ID)?.enable_login);
  const own = find(QUENTERRA_AUTH_PROVIDER_ID);
  const suppressQuenterraBranding =
    loginEnabledProviders.length > 0 && own !== undefined && !own.enable_login;

  const footer = { showFooter, suppressQuenterraBranding };
  const reset = () => setFlow({ step: 'list' });
  // ignores the response to an earlier step that the user has left
  const goOn = (next: SignInFlowState) => setFlow(current => (current === flow ? next : current));
  const enterCode = (recipient: Recipient, sent: SentCode) =>
    goOn({ step: 'code', recipient, sent });

  const isFetching = auth.isFetchingAuthProviders && !providers.length;
  const areUnknown = isFetching || Boolean(auth.retryAuthProviders);
  return (
    <GoogleCaptchaProvider feature="endUserAuth" hideBadge>
      <OnWhite>
        <View style={styles.column}>
          {flow.step === 'code' && (
            <VerifyCodeScreen
              recipient={flow.recipient}
              sent={flow.sent}
              onWithoutAccount={phone => goOn({ step: 'account', phone })}
              reset={reset}
              {...footer}
            />
          )}
          {flow.step === 'account' && (
            <AuthenticatorNotFoundScreen
              phone={flow.phone}
              onSent={enterCode}
              reset={reset}
              {...footer}
            />
          )}
          {flow.step === 'list' && areUnknown && <UnknownProviders />}
          {flow.step === 'list' && !areUnknown && (
            <>
              {customHeader ?? <LoginHeader imageUrl={appBrandingUrl} />}
              {hasPhone && <LoginWithPhone onSent={enterCode} />}
              <LoginButtons
                appKey={appKey}
                customReturnUrl={customReturnUrl}
                openInNewTab={openInNewTab}
                targetProvider={find(targetAuthProviderId)}
              />
              {!suppressQuenterraBranding && <TermsNotice />}
              <AuthFooter {...footer} showRecaptcha={hasPhone} />
            </>
          )}
        </View>
      </OnWhite>
    </GoogleCaptchaProvider>
  );
}

const styles = StyleSheet.create({
  column: {
    width: '100%',
    maxWidth: 420,
    alignSelf: 'center',
    paddingHorizontal: KitSpacing.xl,
    backgroundColor: KitColors.N0,
  },
});
