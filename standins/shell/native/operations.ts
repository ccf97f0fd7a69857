/*
 * Implements the app's bridge as plain functions that return their results; the callbacks are
 * added by the wrapper around them. Most entries delegate to the module that owns the state, such
 * as the screens, the player or the push settings. Calls about bars and titles change the front
 * screen only. Tokens are kept in the shared app object, from which later launch properties are
 * built.
 */
import type { Bridge } from '~/kit/PlatformBridge';

import { dispatchAction } from './actions';
import { app, launchProps } from './app';
import { getBars } from './content';
import { heights, installId, isIos, isTablet, theme } from './device';
import { downloadState } from './downloads';
import { emit } from './events';
import { getLaunchCount } from './launches';
import { hideCode } from './messages';
import * as player from './player';
import * as playStates from './playStates';
import { checkPrinter, print, printers } from './printers';
import * as push from './push';
import { safeArea } from './safeArea';
import * as screens from './screens';
import { setUnreadMessages } from './unread';

/** The functions of the bridge, but they return the result instead of calling back. */
export type Operations = {
  /**
   * Strips a trailing callback from the parameters and makes its first argument the result. For
   * example, (key, answer: (value: number) => void) => void becomes (key) => number |
   * Promise<number>. Functions without such a callback keep their type.
   */
  [Name in keyof Bridge]: Parameters<Bridge[Name]> extends [
    ...infer Given,
    (answer: infer Value, ...more: any[]) => void,
  ]
    ? (...given: Given) => Value | Promise<Value>
    : Bridge[Name];
};

/** For operations without a visible effect. The log still shows the call. */
const doNothing = () => {};

export const operations: Operations = {
  dispatchAction,

  setTopBarStyle: topBarStyle => screens.changeFrontScreen({ topBarStyle }),
  setTopBarTitle: title => screens.changeFrontScreen({ title }),
  getCurrentPrimaryTopBarStyle: screens.getTopBarStyle,
  setTabBarVisibility: hasTabBar => screens.changeFrontScreen({ hasTabBar }),
  setStatusBarVisibility: hasStatusBar => screens.changeFrontScreen({ hasStatusBar }),
  // a root with a top bar of its own never gets a second one
  setNavigationBarVisibility: isVisible =>
    screens.changeFrontScreen({
      hasTopBar: isVisible && getBars(screens.getFrontRoot() ?? '').hasTopBar,
    }),
  getTopBarHeight: () => heights.topBar,
  // Asked anew on each call, unlike the top bar's height, which is fixed when the shell loads.
  getBottomBarHeight: () => safeArea().bottom,
  getSafeAreaInsets: safeArea,
  getActionMenuCoordinates() {
    const menu = document.getElementById('player-menu-button');
    // Without the button on the page, all four values are 0 instead of undefined.
    const { x = 0, y = 0, width = 0, height = 0 } = menu?.getBoundingClientRect() ?? {};
    return { x, y, width, height };
  },
  isCurrentNavigationControllerModal: screens.isModalOpen,
  dismiss: screens.dismiss,
  setHostedAppIsAtRoot: isAtRoot => screens.changeFrontScreen({ isAtRoot }),
  setCurrentScreenHasMedia: doNothing,

  getTheme: () => theme,
  // Measured on each call, so resizing the window can change the answer.
  getDeviceType: () => (isTablet() ? 'tablet' : 'handset'),
  getDeviceName: () => 'Stand-in phone',
  getDebugInfo: () => ({ shell: 'stand-in', ...launchProps() }),
  // The result is a JSON string, not an object. The app keys are read at the time of the call, so
  // they follow a change of the active app.
  getHeaders: () =>
    JSON.stringify({
      'tov-app-version': '6.20.0',
      'tov-active-appkey': app.activeKey,
      'tov-root-appkey': app.rootKey,
      'tov-device-os': isIos ? 'ios' : 'android',
      'tov-device-os-version': isIos ? '19.0' : '16',
      'tov-device-model': 'stand-in',
      'tov-user-install-id': installId,
      'tov-build-type': 'debug',
      'tov-package-source': 'none',
    }),
  getUserInstallId: () => installId,
  getAppLaunchCount: getLaunchCount,
  // The opposite of the iOS check: true on the simulated Android phone.
  getGooglePlayServicesAvailable: () => !isIos,
  isOnMainScreen: screens.isOnMainScreen,
  // A hidden browser tab counts as the background.
  isAppInBackground: () => document.hidden,
  emitEnvData: doNothing,
  notifyModuleCommandListenerReady: doNothing,
  logEvent: doNothing,

  // "void" drops the value of the assignment, so the token isn't returned as a result.
  setRefreshToken: refreshToken => void (app.refreshToken = refreshToken),
  // Access tokens are kept per provider, but there is one refresh token, so the latest call wins.
  // New tokens mean that a sign-in is done, so a message with a code is hidden.
  setTokenData(authProviderId, accessToken, refreshToken) {
    app.accessTokens[authProviderId] = accessToken;
    app.refreshToken = refreshToken;
    hideCode();
  },
  notifyAppUserSettingsUpdated: () => emit('NotifyAppUserSettingsUpdated'),

  getPushToken: () => push.pushToken,
  isActiveAppRegisteredForPushNotifications: push.isRegistered,
  isPermissionEnabledForPushNotifications: push.isPermissionEnabled,
  isPermissionDeterminedForPushNotifications: push.isPermissionDetermined,
  registerActiveAppForPushNotifications: push.register,
  registerActiveAppForPushNotificationsWithNativeSoftPrompt: push.registerWithSoftPrompt,
  unregisterAppFromPushNotifications: push.unregister,
  openSystemPushNotificationSettings: push.openSystemSettings,
  dispatchPushNotificationPromptIfNeeded: push.promptIfNeeded,
  clearNotification: doNothing,

  getMediaPlaybackStateInfo: player.playbackState,
  // Entries without a short code yield an empty string rather than being left out, so positions
  // still match the playlist.
  getNowPlayingPlaylistData: () =>
    player.nowPlaying().map(entry => ({ mediaItemShortCode: entry.short_code ?? '' })),
  getMediaDownloadState: downloadState,
  getMediaPlayPositionForKey: playStates.storedPosition,
  getMediaPlayDurationForKey: playStates.storedDuration,
  setMediaPlayPositionForKey: playStates.storePosition,
  removeMediaPlayStateForKey: playStates.forgetPlayState,
  togglePlayPause: player.togglePlayPause,
  // Skipping past either end of the playlist does nothing.
  playPrevious: () => player.skip(-1),
  playNext: () => player.skip(1),
  seekPlayerWithDelta: player.seekBy,
  setMediaPlayDismissSwipeGestureEnabled: player.allowShrinking,

  updateChatTotalUnreadNumber: setUnreadMessages,

  searchForPrinters: () => printers,
  // The arguments change places here: print takes the address first. The kind of connection is
  // ignored.
  printToPrinter: (pdfFile, _connection, address) => print(address, pdfFile),
  checkPrinterStatus: (_connection, address) => checkPrinter(address),
  // Async, so that callers get a promise although nothing happens.
  setLabelFilePath: async () => {},
};
