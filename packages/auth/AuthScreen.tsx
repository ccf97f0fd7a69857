/*
 * Puts the sign-in list into a scrolling form with safe areas, makes sure that a root wrapper
 * surrounds it, and gives everything inside the `source` through a context.
 */
import { FormScrollView } from '~/kit/KitComponents';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { EnsureRootWrapper } from '~/kit/RootWrapper';

import { AuthProviderList, type AuthProviderListProps } from './screens/AuthProviderList';
import { type Source, SourceContextProvider } from './SourceContext';

/**
 * The list opens in a new tab and has no footer unless the caller says otherwise.
 */
interface AuthScreenProps extends Omit<AuthProviderListProps, 'customHeader'> {
  /** The feature that needs the sign-in. */
  source?: Source;
}

/** The sign-in form as a whole screen. */
export const AuthScreen = ({
  source,
  openInNewTab = true,
  showFooter = false,
  ...list
}: AuthScreenProps) => (
  <SourceContextProvider source={source}>
    <EnsureRootWrapper>
      <KitSafeAreaProvider>
        <FormScrollView>
          <AuthProviderList {...list} openInNewTab={openInNewTab} showFooter={showFooter} />
        </FormScrollView>
      </KitSafeAreaProvider>
    </EnsureRootWrapper>
  </SourceContextProvider>
);
