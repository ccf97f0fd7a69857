/*
 * Leads people from a welcome to either a nearby app or the search. WelcomePage asks for the
 * position and looks for a member app there. If it finds one, it hands it up to Tour, whose state
 * then brings in NearbyPage. Without a position or an app, or if the lookup fails, the search
 * opens instead, provided the tour still has the focus. Both pages get their layout from TourPage.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { getBranding } from '~/app/buildShellData';
import { getMemberAppsContext, useRootAppContext } from '~/app/RootAppContext';
import { dispatch } from '~/kit/dispatch';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitBrandIcon, KitButton, KitSnack, KitText } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { useLoad } from '~/kit/loading/useLoad';
import { EActionHandlers } from '~/kit/ShellAction';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { setStoredItem } from '~/kit/storage';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { getAppStates } from '~/kit/utilities/apps';
import { logButtonPressEvent, logEvent } from '~/kit/utilities/logEvent';
import { getUserLocation } from '~/kit/utilities/UserLocation';
import { wait } from '~/kit/utilities/wait';
import { searchConstants } from '~/listItems/searchConstants';
import { AccountsService } from '~/service/AccountsService';

import { findNearbyApp, type NearbyApp } from './findNearbyApp';
import { TourPicture } from './TourPicture';

/** Welcomes people to a container app: it finds the campus where they are, or leads to the search. */
export function Tour() {
  const navigation = useNavigation();
  const [nearbyApp, setNearbyApp] = useState<NearbyApp>();
  // Replaces the tour instead of adding a screen on top, so that going back from the search
  // doesn't lead here again.
  const openSearch = () => navigation.dispatch(StackActions.replace('Search'));
  return nearbyApp ? (
    <NearbyPage app={nearbyApp} onSkip={openSearch} />
  ) : (
    <WelcomePage onFound={setNearbyApp} onSkip={openSearch} />
  );
}

/**
 * Used for both the message and the wait after it, so that people can read it before the search
 * opens.
 */
const messageMs = KitSnack.duration.SHORT;

/**
 * Each attempt is followed by one outcome: "success" or "failed" for the location, "found" or
 * "not_found" for the app. The second pair is logged only after a "success".
 */
const logLocation = (status: string) =>
  logEvent('enable_location', { enable_location_status: status });
const logFind = (status: string) => logEvent('find_nearby', { find_status: status });

interface WelcomePageProps {
  onFound(app: NearbyApp): void;
  onSkip(): void;
}

function WelcomePage({ onFound, onSkip }: WelcomePageProps) {
  const { t } = useTranslation(['search', 'common']);
  const rootApp = useRootAppContext();
  const { isFocused } = useNavigation();
  const { running, run } = useOneAtATime<'find'>();
  // i18next adds the context to a text's key, so the same key can have a different wording for
  // each kind of member app.
  const context = getMemberAppsContext(rootApp);

  // Resolves to the app at this position, or to undefined if there is no position, no app or a
  // failed search. The caller treats these alike, so the difference shows only in the message and
  // the log.
  async function find() {
    logButtonPressEvent('enable_location');
    logLocation('attempt');
    // A rejection becomes undefined, so the branch below handles it.
    const position = await getUserLocation().catch(() => undefined);
    // Stored once the location request has ended, whatever came of it. From then on useIsTourDue
    // reads the tour as seen, even if the search for an app fails.
    void setStoredItem('seen-search-tour', 'true');
    if (!position) {
      logLocation('failed');
      KitSnack.show(t('common:currentLocationError'), messageMs);
      // Keeps the page in place while the message shows, as start() moves on as soon as this
      // function resolves.
      await wait(messageMs);
      return undefined;
    }
    const { KEY_LOCATION_QUERY_DESCRIPTION, VALUE_CURRENT_LOCATION } = searchConstants;
    // Stored only when there is a position, so a failed attempt leaves the earlier value as it
    // was.
    void setStoredItem(KEY_LOCATION_QUERY_DESCRIPTION, VALUE_CURRENT_LOCATION);
    logLocation('success');
    logFind('attempt');
    // findNearbyApp rejects if its search fails. Here that counts as no app, and is logged as
    // "not_found".
    const app = await findNearbyApp(rootApp?.id ?? '', position).catch(() => undefined);
    logFind(app ? 'found' : 'not_found');
    return app;
  }

  const start = () =>
    run('find', async () => {
      const app = await find();
      // The focus is read after find(), because it can change during the location request, the
      // wait or the search. Without this check a late result would still change the page or open
      // the search.
      if (!isFocused()) return; // people have left the tour
      if (app) onFound(app);
      else onSkip();
    });

  return (
    <TourPage
      picture={<TourPicture />}
      title={t('search:tourTitle', { context })}
      text={t('search:tourSubtitle', { context })}>
      <KitButton
        title={t('common:buttonTitleContinue')}
        isLoading={Boolean(running)}
        onPress={() => void start()}
      />
    </TourPage>
  );
}

function NearbyPage({ app, onSkip }: { app: NearbyApp; onSkip(): void }) {
  const { t } = useTranslation(['search', 'common']);
  const context = getMemberAppsContext(useRootAppContext());
  const { id, title: appTitle } = app;
  // The page doesn't wait for the branding: title and buttons work from `app` alone, and the logo
  // follows when the record is there.
  const { data: record } = useLoad(['app-branding', id], (_, id) =>
    AccountsService.getAppWithBranding(id),
  );
  // The empty object covers both a missing record and a record without branding. The icon then has
  // no picture, and gets a plain background instead of the app's colour.
  const { brandLogo, iconBackgroundColor } = (record && getBranding(record)) ?? {};
  return (
    <TourPage
      picture={
        <KitBrandIcon
          size={120}
          imageUrl={brandLogo}
          backgroundColor={brandLogo ? iconBackgroundColor : KitColors.N0}
        />
      }
      title={t('search:nearbyTitle', { appTitle })}
      text={t('search:nearbySubtitle', { appTitle })}>
      <KitButton
        title={t('common:buttonTitleOpen')}
        marginBottom={KitSpacing.l}
        onPress={() => {
          // The id of the nearby app serves as its app key, as it does when the branding is
          // loaded.
          const states = getAppStates(id, appTitle);
          void dispatch({ handler: EActionHandlers.App, appkey: id, states });
        }}
      />
      <KitButton
        secondary
        title={t('search:buttonTitleFindDifferent', { context })}
        onPress={() => {
          logButtonPressEvent('find_different');
          onSkip();
        }}
      />
    </TourPage>
  );
}

interface TourPageProps {
  picture: ReactNode;
  title: string;
  text: string;
  /** The buttons at the bottom. */
  children: ReactNode;
}

/**
 * The content takes all the height that the buttons leave and centres itself in it, which keeps
 * the buttons at the bottom on any screen size.
 */
function TourPage({ picture, title, text, children }: TourPageProps) {
  const { edgeSpacing } = useScreenContext();
  const { background } = useSchemeColors();
  return (
    <KitSafeAreaView style={[styles.page, { backgroundColor: background }]}>
      <View style={[styles.content, { marginHorizontal: edgeSpacing }]}>
        {picture}
        <KitText h1 black center role="heading" marginTop={KitSpacing.xxl}>
          {title}
        </KitText>
        <KitText body1 center marginTop={KitSpacing.s}>
          {text}
        </KitText>
      </View>
      <View style={{ marginHorizontal: edgeSpacing, marginBottom: KitSpacing.l }}>{children}</View>
    </KitSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
