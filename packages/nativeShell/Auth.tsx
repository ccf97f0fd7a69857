/*
 * Renders the sign-in flow as a root of its own: the launch props feed the application context,
 * and the navigator and page container inside it pass a theme to the auth screens. The provider id
 * is taken out before the rest is spread, so only `AuthNavigator` gets it.
 */
import { DefaultTheme } from '@react-navigation/native';
import { StyleSheet } from 'react-native';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { AuthNavigator } from '~/auth/AuthNavigator';
import { BasicNavigator } from '~/kit/navigation/BasicNavigator';
import { PageContainer } from '~/kit/navigation/PageContainer';
import { KitColors } from '~/kit/tokens';

interface AuthProps extends LaunchProps {
  appKey: string;
  targetAuthProviderId?: string;
}

/**
 * The defaults are spread first, so just the background and the primary color differ from them.
 */
const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: KitColors.N0, primary: KitColors.N900 },
};

/** The root that the shell opens to let the user sign in. */
export const Auth = ({ targetAuthProviderId, ...props }: AuthProps) => (
  <ApplicationContextProvider {...props}>
    <BasicNavigator style={styles.root}>
      <PageContainer theme={theme}>
        <AuthNavigator appKey={props.appKey} targetAuthProviderId={targetAuthProviderId} />
      </PageContainer>
    </BasicNavigator>
  </ApplicationContextProvider>
);

const styles = StyleSheet.create({ root: { flex: 1 } });
