/*
 * Picks one of two menus, for people who are signed in or signed out, and shows it as a block
 * page. The outer component wraps the inner one in the source and application contexts and passes
 * all its props on to both the application context and the menu. The inner one keeps a single
 * state, whether somebody is signed in, and builds the page data from it.
 */
import { useState } from 'react';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { SOURCE_TYPES, SourceContextProvider } from '~/auth/SourceContext';
import { BlockPage } from '~/blocks/page/BlockPage';
import { BlockPageWrapper } from '~/blocks/page/BlockPageWrapper';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { NativeTopBarStyle } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';

import { signedInMenu, signedOutMenu } from './menuPages';

interface AccountMenuProps extends LaunchProps {
  /** Set when somebody is signed in. */
  accessToken?: string;
  authProviderId?: string;
  clientBrandColor?: string;
}

/** The root "AccountMenu": what users find behind their photo. It needs no service. */
export const AccountMenu = (props: AccountMenuProps) => (
  <SourceContextProvider source={SOURCE_TYPES.APP}>
    <ApplicationContextProvider {...props}>
      <BlockPageWrapper appKey={props.appKey} theme="light">
        <Menu {...props} />
      </BlockPageWrapper>
    </ApplicationContextProvider>
  </SourceContextProvider>
);

function Menu({
  accessToken,
  authProviderId = QUENTERRA_AUTH_PROVIDER_ID,
  clientBrandColor,
}: AccountMenuProps) {
  const { app, tokens } = useShellContext();
  const hasToken = Boolean(tokens.user);
  // At first either sign is enough: an accessToken prop counts even while the shell context has no
  // user token.
  const [isSignedIn, setSignedIn] = useState(hasToken || Boolean(accessToken));
  // After a change the user token alone decides, so signing out shows the other menu although the
  // accessToken prop may still be set.
  useOnChange(hasToken, () => setSignedIn(hasToken));
  return (
    <BlockPage
      authProviderId={authProviderId}
      clientBrandColor={clientBrandColor}
      topBarStyle={NativeTopBarStyle.Hidden}
      data={isSignedIn ? signedInMenu(app) : signedOutMenu(app)}
    />
  );
}
