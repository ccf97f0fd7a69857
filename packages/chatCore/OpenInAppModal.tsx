/*
 * Turns the store's flag for an accepted invitation into a single offer to open or get the app.
 * The flag is first latched into local state during render and then cleared by an effect, so the
 * offer outlives the flag. Only the latch starts the request for the app's setup, and the modal
 * appears when that returns an app and the shell has a brand logo.
 */
import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { getEnvironment } from '~/kit/environment';
import { KitBrandIcon, KitButton, KitLink, KitModal, KitText } from '~/kit/KitComponents';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { openAddress } from '~/kit/openAddress';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { createDeepLink } from '~/kit/utilities/links';
import { readAsGuest } from '~/service/readAsGuest';

import { useIsWide } from './navigation/useIsWide';
import { inviteAcceptedSelector } from './store/chatSelectors';
import { setInviteAccepted } from './store/chatSlice';
import type { ChatDispatch } from './store/chatStore';

interface SetupRecord {
  is_live_on_google_and_apple?: boolean;
  constants?: { title?: string; custom_path?: string };
}

/** Where people get the church's app. Null if it isn't in both app stores. */
async function loadApp(appKey: string, signal: AbortSignal) {
  const url = `${getEnvironment().feedsService}/setup/${encodeURIComponent(appKey)}?analytics=0`;
  const headers = { 'X-Tov-Service': 'keld-app' };
  const setup = jsonOf(await readAsGuest<SetupRecord>({ url, headers, signal }));
  const { title, custom_path: path } = setup.constants ?? {};
  // Without a title there is no name to put into the offer, so this counts as no app, just like
  // one that isn't live.
  if (!setup.is_live_on_google_and_apple || !title) return null;
  const website = getEnvironment().webAppHost;
  // With a `custom_path` of "grace" the link ends in "/grace/app", without one in "/app".
  return { title, storeLink: path ? `${website}/${path}/app` : `${website}/app` };
}

/**
 * Offers the app to people who have just accepted an invitation in the browser of a phone. Each
 * accepted invitation offers it once.
 */
export function OpenInAppModal({ channelName }: { channelName?: string }) {
  const { t } = useTranslation(['common', 'messaging']);
  const dispatch = useDispatch<ChatDispatch>();
  const isWide = useIsWide();
  const isAccepted = useSelector(inviteAcceptedSelector);
  const { appKey, branding } = useShellContext().app;
  // Keeps the offer alive after the flag in the store is cleared. Nothing resets it, so one
  // mounted modal makes at most one offer.
  const [isOffered, setOffered] = useState(false);
  // Starts as true because the missing app data already keeps the modal away until there is
  // something to show.
  const [isVisible, setVisible] = useState(true);
  // the list of conversations below an open one offers nothing
  const isInFront = useContext(NavigationContext)?.isFocused() ?? true;
  // This runs during render, before the effect below clears the flag. React then renders again at
  // once, and `!isOffered` stops that from repeating forever.
  if (isAccepted && isInFront && !isWide && !isOffered) setOffered(true);
  useEffect(() => {
    // The flag is cleared even if nothing was offered, for example on a wide screen. Otherwise
    // making the window narrow later would bring up an offer for an old invitation.
    if (isAccepted) dispatch(setInviteAccepted(false));
  }, [dispatch, isAccepted]);

  // The key is `false` until an offer is made, which keeps wide screens from requesting the setup.
  // The app key is part of it, so each app has its own entry.
  const { data: app } = useLoad(
    isOffered && ['app-offer', appKey],
    ({ signal }, key) => loadApp(key, signal),
    { isPublic: true },
  );
  // Covers the time before the offer and during loading as well as an app that can't be offered.
  if (!app || !branding?.brandLogo) return null;
  return (
    <KitModal visible={isVisible} setVisible={setVisible} anchorBottom>
      <View style={styles.sheet}>
        <KitBrandIcon
          size={50}
          imageUrl={branding.brandLogo}
          backgroundColor={branding.brandColor}
        />
        <KitText bold center fontSize={20} color={KitColors.N900}>
          {channelName
            ? t('messaging:openChannelInApp', { channel: channelName, app: app.title })
            : t('messaging:openApp', { app: app.title })}
        </KitText>
        <View style={styles.buttons}>
          <KitButton
            title={t('common:open')}
            onPress={() => void openAddress(createDeepLink({ handler: 'chat' }, appKey))}
          />
          <KitButton
            secondary
            title={t('common:getTheApp')}
            onPress={() => void openAddress(app.storeLink)}
          />
        </View>
        <KitLink onPress={() => setVisible(false)}>
          {t('common:noThanksContinueInMyBrowser')}
        </KitLink>
      </View>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  sheet: { alignItems: 'center', gap: KitSpacing.l },
  buttons: { alignSelf: 'stretch', gap: KitSpacing.s },
});
