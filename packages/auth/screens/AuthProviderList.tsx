import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { OnWhite } from '~/kit/overlays/OnWhite';

import { useAuthProvidersFromContext } from '../AuthContext';
import { LoginButtons } from '../components/LoginButtons';
import { LoginHeader } from '../components/LoginHeader';

export interface AuthProviderListProps {
  appKey: string;
  /** The provider whose token is wanted. */
  targetAuthProviderId?: string;
  /** Where the sign-in page of a web page leads back to. */
  customReturnUrl?: string;
  /** Stands in place of the app's icon and the title. */
  customHeader?: ReactNode;
  /** An icon in place of the app's own. */
  appBrandingUrl?: string;
  /** A web page stays, and a provider's page opens in a window beside it. */
  openInNewTab?: boolean;
  showFooter?: boolean;
}

/** Lets people sign in, in every way that their app offers. */
export function AuthProviderList({
  appKey,
  targetAuthProviderId,
  customReturnUrl,
  customHeader,
  appBrandingUrl,
  openInNewTab,
}: AuthProviderListProps) {
  const { providers } = useAuthProvidersFromContext();
  const targetProvider = providers.find(
    ({ authproviderid }) => authproviderid === targetAuthProviderId,
  );
  return (
    <OnWhite>
      <View style={styles.column}>
        {customHeader ?? <LoginHeader imageUrl={appBrandingUrl} />}
        <LoginButtons {...{ appKey, customReturnUrl, openInNewTab, targetProvider }} />
      </View>
    </OnWhite>
  );
}

const styles = StyleSheet.create({
  column: { width: '100%', maxWidth: 420, alignSelf: 'center' },
});
