import { type ReactNode, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { AppRoot } from '~/app/AppRoot';
import type { LaunchProps } from '~/app/LaunchProps';
import { RootAppContextProvider } from '~/app/RootAppContext';
import { AuthProviderList } from '~/auth/screens/AuthProviderList';
import { SOURCE_TYPES } from '~/auth/SourceContext';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { hostPlatform } from '~/kit/host';
import { FormScrollView } from '~/kit/KitComponents';
import { DismissButton } from '~/kit/navigation/DismissButton';
import { LeftNavType } from '~/kit/navigation/LeftNavButton';
import { BackButton, Pages } from '~/kit/navigation/Pages';
import { useShellContext } from '~/kit/ShellContext';
import type { Theme } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';
import { isWithinIframe } from '~/kit/utilities/frame';

import { AvailabilityScreen } from './AvailabilityScreen';
import { PeriodForm } from './PeriodForm';
import { ScheduleScreen } from './ScheduleScreen';

interface ScheduleProps extends LaunchProps {
  theme?: Theme;
  /** False: the shell shows a header of its own above the first page. */
  headerShown?: boolean;
  /** True: this screen is the first of the shell's own stack, so the left button dismisses that. */
  isNativeNavStackAtRoot?: boolean;
  /** False on websites whose address isn't ours. */
  enableLinking?: boolean;
}

/** The root "Schedule": when people serve, and when they can't. */
export const Schedule = (props: ScheduleProps) => (
  <AppRoot {...props} source={SOURCE_TYPES.SCHEDULE}>
    <RootAppContextProvider props={props}>
      <SchedulePages {...props} />
    </RootAppContextProvider>
  </AppRoot>
);

function SchedulePages({
  moduleCommand,
  headerShown = true,
  isNativeNavStackAtRoot,
  enableLinking,
}: ScheduleProps) {
  const { t } = useTranslation(['schedule', 'availability']);
  const { app, tokens } = useShellContext();
  // stands outside the pages, or each sign-in would send the answer again
  const isCommandTaken = useRef(false);
  function takeCommand() {
    if (isCommandTaken.current) return undefined;
    isCommandTaken.current = true;
    return moduleCommand;
  }

  const withSignIn = (page: ReactNode) =>
    tokens.user ? (
      page
    ) : (
      <View style={styles.signIn}>
        <FormScrollView>
          <AuthProviderList
            appKey={app.appKey}
            targetAuthProviderId={QUENTERRA_AUTH_PROVIDER_ID}
            openInNewTab={isWithinIframe()}
          />
        </FormScrollView>
      </View>
    );
  // a page without an address has no other way back than its header
  const hasHeader = hostPlatform !== 'web' || enableLinking === false;
  return (
    <Pages
      home="Schedule"
      pathParam="page"
      enableLinking={enableLinking}
      options={{
        headerShown: hasHeader,
        presentation: headerShown ? 'card' : 'fullScreenModal',
      }}
      pages={{
        Schedule: {
          path: '',
          title: t('schedule:headerTitle'),
          options: {
            headerShown: hasHeader && headerShown,
            ...(isNativeNavStackAtRoot && { headerLeft: () => <DismissButton /> }),
          },
          render: () => withSignIn(<ScheduleScreen takeCommand={takeCommand} />),
        },
        Availability: {
          path: 'availability',
          title: t('availability:headerTitle'),
          render: () => withSignIn(<AvailabilityScreen />),
        },
        Unavailable: {
          path: 'availability/:id',
          title: t('availability:unavailableModal.unavailable'),
          options: {
            presentation: 'modal',
            headerShown: true,
            ...(hostPlatform === 'ios' && {
              headerLeft: () => <BackButton type={LeftNavType.Dismiss} />,
            }),
          },
          render: ({ id }) => withSignIn(<PeriodForm key={id} id={id} />),
        },
      }}
    />
  );
}

const styles = StyleSheet.create({
  /** The form is always white. On a dark phone, it must not end in the middle of the page. */
  signIn: {
    flex: 1,
    width: '100%',
    maxWidth: 420,
    alignSelf: 'center',
    backgroundColor: KitColors.N0,
  },
});
