/*
 * Shows a sheet with the search for other apps, the current app while it isn't a favourite, and
 * the list of favourites. The favourites come from a shared context; this code only asks it to
 * reload, on mounting and after an attempt to add an app. Whatever opens another screen is handed
 * to `close`, which keeps it until the sheet has hidden. Guests can search, and are asked to sign
 * in when they try to add the app.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useFavoriteAppsContext } from '~/app/FavoriteAppsContext';
import { getMemberAppsContext, useRootAppContext } from '~/app/RootAppContext';
import { AuthModal } from '~/auth/AuthModal';
import { useWrite } from '~/auth/useWrite';
import { dispatch } from '~/kit/dispatch';
import {
  AnchoredCallout,
  KitAppIcon,
  KitIcon,
  KitInfoBanner,
  KitListItem,
  KitLoader,
  KitModalV2,
  KitText,
  KitTouchable,
} from '~/kit/KitComponents';
import { registerForPushNotificationsWithNativeSoftPrompt } from '~/kit/NativeHelpers';
import { useKitModalSnack } from '~/kit/overlays/KitModalV2';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { FavoritesService } from '~/service/FeedsService';
import { DOMAIN_APPS } from '~/service/searchDomains';

import { FavoriteAppsList } from './FavoriteAppsList';
import { useCallout } from './useCallout';

/** The shell opens another screen only after the sheet has closed. */
const afterSheetMs = 100;

interface AppSwitcherModalProps {
  /**
   * Owned by the parent, which has to set it to false when onClose is called.
   */
  isVisible: boolean;
  onClose(): void;
}

/** Leads to the other apps of the church: its favourites, and the search for all of them. */
export function AppSwitcherModal({ isVisible, onClose }: AppSwitcherModalProps) {
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  useReloadOnMount(); // the search needs the favourites, too
  // What to do once the sheet has hidden. A ref is enough, because nothing on the screen depends
  // on it.
  const next = useRef<() => void>(undefined);
  // The step is stored before onClose starts the closing, so that onModalHide finds it. Closing
  // without a step overwrites one that was stored earlier.
  function close(afterwards?: () => void) {
    next.current = afterwards;
    onClose();
  }
  return (
    <KitModalV2
      aria-label={useShellContext().app.title}
      isVisible={isVisible}
      onClose={() => close()}
      onModalHide={() => {
        // setTimeout receives the function itself, so clearing the ref right afterwards doesn't
        // cancel it.
        if (next.current) setTimeout(next.current, afterSheetMs);
        // Otherwise the same screen would open again when the sheet hides the next time.
        next.current = undefined;
      }}
      anchorBottom={isSmall}
      coverScreen
      noScrollView
      modalStyle={styles.sheet}>
      <Switcher close={close} />
    </KitModalV2>
  );
}

/**
 * The effect event calls the latest reloadFavorites without being a dependency, so a new function
 * from the context doesn't cause another reload.
 */
function useReloadOnMount() {
  const reload = useEffectEvent(useFavoriteAppsContext().reloadFavorites);
  useEffect(() => reload(), []);
}

function Switcher({ close }: { close(afterwards?: () => void): void }) {
  const { t } = useTranslation('search');
  const { app, tokens } = useShellContext();
  const context = getMemberAppsContext(useRootAppContext());
  const { favoriteApps, isUpToDate } = useFavoriteAppsContext();
  const isSignedIn = Boolean(tokens.user);
  // Guests have no favourites here, even if the context still holds some.
  const isFavorite = isSignedIn && favoriteApps.some(({ appkey }) => appkey === app.appKey);
  // Kept here and not in CurrentApp, which unmounts once the app turns out to be a favourite and
  // would take the sign-in dialog with it.
  const [isSigningIn, setSigningIn] = useState(false);
  useReloadOnMount(); // another device may have changed them

  // Passed to `close` and not called directly, so it runs only after the sheet has gone.
  const searchAll = () =>
    void dispatch({ handler: 'search', domains: [DOMAIN_APPS], presentationStyle: 'modal' });
  // A guest sees the current app, which can be added, and no list. A signed-in user whose
  // favourites aren't up to date sees the status and the list as far as it is known, and the
  // current app can't be added yet unless it is already in that list, when it isn't shown here at
  // all.
  return (
    <View style={styles.content}>
      <KitTouchable noRadius role="button" onPress={() => close(searchAll)} style={styles.search}>
        <View style={styles.searchRow}>
          <KitIcon name="search" size={20} color={KitColors.N500} />
          <KitText fontSize={16}>{t('searchAll', { context })}</KitText>
        </View>
      </KitTouchable>
      {!isFavorite && (
        <CurrentApp canAdd={!isSignedIn || isUpToDate} onSignIn={() => setSigningIn(true)} />
      )}
      {isSignedIn && !isUpToDate && <FavoritesStatus />}
      {isSignedIn && <FavoriteAppsList onClose={close} />}
      <AuthModal appKey={app.appKey} isVisible={isSigningIn} onClose={() => setSigningIn(false)} />
    </View>
  );
}

/** Says that the favourites are loading, or that this has failed. */
function FavoritesStatus() {
  const { t } = useTranslation('error');
  const { isLoading, reloadFavorites } = useFavoriteAppsContext();
  // Rendered only while the favourites aren't up to date, so not loading means here that there is
  // something to retry. The space after the message separates it from the link.
  return (
    <View role="status" style={styles.status}>
      {isLoading ? (
        <KitLoader />
      ) : (
        <KitInfoBanner
          icon="disconnected"
          subtitle={`${t('errorMessage')} `}
          linkTitle={t('retryButton')}
          link={reloadFavorites}
        />
      )}
    </View>
  );
}

interface CurrentAppProps {
  /** False while it isn't known whether the app is a favourite already. */
  canAdd: boolean;
  /**
   * Called instead of adding when there is no user token.
   */
  onSignIn(): void;
}

/** The app on the screen, while it isn't a favourite yet. */
function CurrentApp({ canAdd, onSignIn }: CurrentAppProps) {
  const { t } = useTranslation(['favorites', 'messaging']);
  const { app, tokens } = useShellContext();
  const context = getMemberAppsContext(useRootAppContext());
  const { reloadFavorites } = useFavoriteAppsContext();
  const callout = useCallout('favorites-callout');
  const snack = useKitModalSnack();
  const { write } = useWrite<'adding'>();

  async function add() {
    // A guest's press ends here: it opens the sign-in and adds nothing.
    if (!tokens.user) return onSignIn();
    const isAdded = await write('adding', {
      send: token => FavoritesService.addApp({ appKey: app.appKey, token }),
      explain: () => undefined, // shown below, since the top bar has no place for messages
    });
    // The prompt for notifications comes only after the app was really added.
    if (isAdded) registerForPushNotificationsWithNativeSoftPrompt();
    snack.show(isAdded ? t('added', { appTitle: app.title }) : t('messaging:errorMessage'));
    // Runs after a failure too. Once the context contains the app, Switcher removes this card.
    reloadFavorites();
  }
  // canAdd controls both the star and the callout that points at it, so the callout doesn't
  // explain an action that isn't offered yet.
  return (
    <View style={styles.currentApp}>
      <View style={styles.mark} />
      <KitListItem
        title={app.title}
        ImageComponent={<KitAppIcon size={36} imageUrl={app.branding?.mobileIcon} />}
        rightActionIcon={canAdd ? 'favorites' : ''}
        rightActionLabel={t('callout', { context })}
        onRightActionPress={() => void add()}
        innerPaddingHorizontal={KitSpacing.l}
        bottomBorder={false}
        style={styles.currentRow}
        callout={{
          showCallout: canAdd && callout.showCallout,
          onLayout: callout.onLayout,
          CalloutComponent: () => (
            <AnchoredCallout
              body={t('callout', { context })}
              anchorX={callout.calloutDimensions.x}
              anchorY={callout.calloutDimensions.y}
              dismiss={callout.dismissCallout}
              underlayColor={KitColors.N1000}
              calloutPadding={12}
              customStyles={styles.callout}
              delay={300}
              animate
            />
          ),
        }}
      />
    </View>
  );
}

/**
 * The sheet has no side padding, so that the mark of the current app can touch its edge; the other
 * parts bring their own margins. The mark needs its zIndex to stay above the row, which comes
 * later and has a background. flexShrink lets the content give way when the sheet reaches 90% of
 * the height.
 */
const styles = StyleSheet.create({
  sheet: { maxHeight: '90%', paddingHorizontal: 0 },
  content: { flexShrink: 1, width: '100%', minWidth: 320 },
  search: { marginHorizontal: KitSpacing.l, marginBottom: KitSpacing.m },
  searchRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    padding: KitSpacing.m,
    borderRadius: KitRadius.m,
    backgroundColor: KitColors.N50,
  },
  status: { marginHorizontal: KitSpacing.l, marginBottom: KitSpacing.l },
  currentApp: { marginBottom: KitSpacing.l },
  currentRow: { backgroundColor: KitColors.N50 },
  mark: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    bottom: 0,
    left: 0,
    width: 4,
    borderTopRightRadius: 2,
    borderBottomRightRadius: 2,
    backgroundColor: KitColors.N900,
  },
  callout: { maxWidth: 266 },
});
