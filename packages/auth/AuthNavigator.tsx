/*
 * Shows the sign-in list in a stack of its own and decides how to leave it. The close button and a
 * finished sign-in share one path: back in the surrounding navigation if that is possible,
 * otherwise `dismiss`. Both going back and leaving automatically depend on the phone provider
 * being among the login providers of the auth context.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { FormScrollView, LeftNavButton } from '~/kit/KitComponents';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { LeftNavType } from '~/kit/navigation/LeftNavButton';
import { Stack } from '~/kit/navigation/Stack';
import { EnsureRootWrapper } from '~/kit/RootWrapper';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { isWithinIframe } from '~/kit/utilities/frame';

import { AUTH_PROVIDERS_LIST_SCREEN } from './authConstants';
import { useAuthProvidersFromContext } from './AuthContext';
import { SignedInUser } from './components/SignedInUser';
import { AuthProviderList, type AuthProviderListProps } from './screens/AuthProviderList';

interface AuthNavigatorProps extends Pick<
  AuthProviderListProps,
  'appKey' | 'customReturnUrl' | 'targetAuthProviderId'
> {
  /** Closes the view that contains the sign-in. Default: closes the modal of the shell. */
  dismiss?(): void;
  /** Shows a header with a close button. Default: true. */
  headerShown?: boolean;
  /** True inside the chat, which makes room for the keyboard itself on Android. */
  renderedFromMessaging?: boolean;
}

/** The sign-in form with its own navigation header. It can also be a screen of another stack. */
export function AuthNavigator({
  dismiss = dismissHostedModal,
  headerShown = true,
  renderedFromMessaging = false,
  ...list
}: AuthNavigatorProps) {
  // Called outside the `Stack.Navigator` below, so this is the navigation around this component
  // and not that of its own stack.
  const outside = useNavigation();
  const { user } = useShellContext().tokens;
  const { loginEnabledProviders } = useAuthProvidersFromContext();
  const hasPhone = loginEnabledProviders.some(
    ({ authproviderid }) => authproviderid === QUENTERRA_PHONE_AUTH_PROVIDER_ID,
  );

  // With the phone provider and a previous screen it goes back; in all other cases it dismisses,
  // even if the outer stack could go back.
  const leave = () => (hasPhone && outside.canGoBack() ? outside.goBack() : dismiss());

  // Becomes true after a sign-in, but also when the providers arrive later for a user who already
  // has a token. With `headerShown` false it stays false, so the list remains and the parent has
  // to react to the sign-in.
  const isDone = Boolean(user) && hasPhone && headerShown;
  const leaveWhenDone = useEffectEvent(leave);
  // Runs when `isDone` changes, not at each render, so one sign-in leaves once. The effect event
  // still calls the latest `leave`, with the current `dismiss` and navigation.
  useEffect(() => {
    if (isDone) leaveWhenDone();
  }, [isDone]);

  return (
    <EnsureRootWrapper>
      <KitSafeAreaProvider>
        <Stack.Navigator
          screenOptions={{
            headerShown,
            title: '',
            headerShadowVisible: false,
            gestureEnabled: false,
            headerLeft: () => (
              <View style={styles.close}>
                <LeftNavButton type={LeftNavType.Dismiss} onPress={leave} />
              </View>
            ),
          }}>
          <Stack.Screen name={AUTH_PROVIDERS_LIST_SCREEN}>
            {() => (
              <FormScrollView avoidKeyboard={Platform.OS !== 'android' || !renderedFromMessaging}>
                {isDone ? (
                  <SignedInUser />
                ) : (
                  <AuthProviderList {...list} openInNewTab={isWithinIframe()} />
                )}
              </FormScrollView>
            )}
          </Stack.Screen>
        </Stack.Navigator>
      </KitSafeAreaProvider>
    </EnsureRootWrapper>
  );
}

const styles = StyleSheet.create({
  close: { marginLeft: KitSpacing.s, marginTop: -KitSpacing.xs },
});
