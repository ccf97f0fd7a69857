import { type LinkingOptions, NavigationContainer } from '@react-navigation/native';
import { lazy, type ReactNode, Suspense } from 'react';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import { signOut } from '~/auth/signOut';
import { useFeatureFlag } from '~/kit/featureFlags/FeatureFlagProvider';
import type { Toggle } from '~/kit/featureFlags/toggles';
import { KitContainer, KitText } from '~/kit/KitComponents';
import { StartLoader } from '~/kit/loader/StartStates';
import { useShellContext, WebShellAppProvider } from '~/kit/ShellContext';
import type { ShellData, ShellEvent } from '~/kit/ShellData';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import people from '../../services/fixtures/people.json';
import { analyticsEvents } from './analyticsEvents';
import { church } from './church';
import { createFrontPageNavigator } from './FrontPageNavigator';
import { pages } from './pages';
import { webViewHeaders } from './webView';

const Pages = createFrontPageNavigator();

/** A flag of the website. It is on if `PATCH /_control/data` sets it in `flags`. */
const maintenanceFlag = 'MaintenanceBanner' as Toggle;

const linking: LinkingOptions<Record<string, object>> = {
  prefixes: [],
  config: {
    screens: Object.fromEntries(
      [...Object.keys(pages), '*'].map(path => [
        path,
        path === '*' ? path : { path: `:church/${path}`, alias: [`u/:church/${path}`] },
      ]),
    ),
  },
};

const screens = Object.entries(pages).map(([path, load]) => ({
  path,
  Page: lazy(async () => ({ default: await load() })),
}));

/** The web app of a church: hosts those screens of Keld that a browser shows. */
export const WebApp = () => (
  <ApplicationContextProvider appKey={church?.id}>
    <WebAppShell>
      <ThemeContextWrapper>
        <NavigationContainer linking={linking} documentTitle={{ enabled: false }}>
          <Pages.Navigator>
            {screens.map(({ path, Page }) => (
              <Pages.Screen key={path} name={path}>
                {({ route }: { route: { params?: object } }) => (
                  <Suspense fallback={<StartLoader />}>
                    <Page {...route.params} />
                  </Suspense>
                )}
              </Pages.Screen>
            ))}
            <Pages.Screen name="*" component={OtherPage} />
          </Pages.Navigator>
        </NavigationContainer>
      </ThemeContextWrapper>
    </WebAppShell>
  </ApplicationContextProvider>
);

/** Stands for all pages of the church's website that are not part of Keld. */
const OtherPage = () => (
  <KitContainer size="m">
    <KitText h1>Another page of the church’s website</KitText>
    <KitText>{location.href}</KitText>
  </KitContainer>
);

/** Adds what a website knows to the shell data, and handles the events that a phone ignores. */
function WebAppShell({ children }: { children: ReactNode }) {
  const shellData = useShellContext();
  const { app, user } = shellData;
  const maintenance = useFeatureFlag(maintenanceFlag);

  function dispatchEvent(event: ShellEvent) {
    if (event.type === 'DEAUTHENTICATE_USER') void signOut(app.appKey);
    else if (event.type.startsWith('LOG_GA')) analyticsEvents.push(event);
    // in a window of its own, so that the page keeps what people have entered
    else if (event.type === 'AUTHENTICATE_USER')
      shellData.dispatchEvent({ ...event, openInNewTab: true });
    else shellData.dispatchEvent(event);
  }

  const webShellData: ShellData = {
    ...shellData,
    url: {
      ...shellData.url,
      host: location.origin,
      headers: { ...shellData.url.headers, ...webViewHeaders },
    },
    user: user && { ...user, email: people.find(({ id }) => id === user.id)?.email },
    featureFlags: maintenance.isEnabled ? [maintenanceFlag] : [],
    org: { timezone: app.timezone?.name },
    app: {
      ...app,
      phone: '(303) 555-0100',
      address: {
        street: '1200 Canyon Road',
        city: 'Boulder',
        state: 'CO',
        postal_code: '80302',
        country: 'US',
      },
    },
    dispatchEvent,
  };
  return (
    <WebShellAppProvider rootProps={{ shellData: webShellData }}>{children}</WebShellAppProvider>
  );
}
