import debug from 'debug';

import { getNativeAppHeaders } from './appHeaders';
import { askShell, tellShell } from './askShell';
import { logError } from './crashReporter';
import { getEnvironment } from './environment';
import { hostPlatform } from './host';
import type {
  BrotherPrinter,
  DownloadState,
  EnvData,
  MediaPlaybackState,
  PrinterConnection,
  SafeAreaInsets,
} from './PlatformBridge';
import type { NativeTopBarStyle, ShellAction } from './ShellAction';

/**
 * The operations of the native shell as screens use them. What asks gives a promise, rejected with
 * a neutral value when the call fails; what tells gives nothing and never throws, except
 * `dispatchAction` on the web.
 */

const log = debug('umo:kit:NativeHelpers');

const logFailure = (what: string) => (error: unknown) => log(`Failed to ${what}`, error);

// Actions

export function dispatchAction(action: ShellAction) {
  if (hostPlatform === 'web') {
    const error = new Error('web attempted to use native dispatchAction');
    logError(error, { tags: { label: 'web: attempted to use native dispatchAction' } });
    throw error;
  }
  tellShell(shell => shell.dispatchAction(action), logFailure('dispatch action'));
}

// Bars and presentation

export const setTopBarStyle = (style: NativeTopBarStyle, ...flags: boolean[]) =>
  tellShell(shell => shell.setTopBarStyle(style, ...flags));

export const setTopBarTitle = (title: string) => tellShell(shell => shell.setTopBarTitle(title));

export const showBottomTabBar = (visible: boolean, animated: boolean) =>
  tellShell(shell => shell.setTabBarVisibility(visible, animated));

export const getNativeTopBarHeight = () =>
  askShell<number>(0, (shell, answer) => shell.getTopBarHeight(answer));

export const getNativeBottomBarHeight = () =>
  askShell<number>(0, (shell, answer) => shell.getBottomBarHeight(answer));

export const getSafeAreaInsets = () =>
  askShell<SafeAreaInsets>({}, (shell, answer) => shell.getSafeAreaInsets(answer));

export const getActionMenuCoordinates = () =>
  askShell<Record<string, number>>({}, (shell, answer) => shell.getActionMenuCoordinates(answer));

export const isCurrentNavigationControllerModal = () =>
  askShell<boolean>(false, (shell, answer) => shell.isCurrentNavigationControllerModal(answer));

export function dismissHostedModal() {
  tellShell(shell => shell.dismiss());
  try {
    const page = globalThis as { ReactNativeWebView?: { postMessage(message: string): void } };
    page.ReactNativeWebView?.postMessage('dismiss');
  } catch {
    // the web view that hosts the page is closing already
  }
}

/** Whether the screen stack of this root shows its first screen. */
export const setHostedAppIsAtRoot = (isAtRoot: boolean) =>
  tellShell(shell => shell.setHostedAppIsAtRoot(isAtRoot), logFailure('tell whether at root'));

// App and device

export const getAppTheme = () =>
  askShell<'light' | 'dark' | 'system'>(0, (shell, answer) => shell.getTheme(answer));

export const getDeviceType = () =>
  askShell<string>('', (shell, answer) => shell.getDeviceType(answer));

export const getNativeDeviceName = () =>
  askShell<string>(0, (shell, answer) => shell.getDeviceName(answer));

export const getNativeDebugInfo = () =>
  askShell<unknown>(0, (shell, answer) => shell.getDebugInfo(answer));

export { getNativeAppHeaders };

async function getAppHeader(name: string, what: string): Promise<string | undefined> {
  if (hostPlatform === 'web') return undefined;
  try {
    return JSON.parse(await getNativeAppHeaders())[name];
  } catch (error) {
    log(`Could not get ${what} appkey`, error);
    return undefined;
  }
}

export const getActiveAppKey = () => getAppHeader('tov-active-appkey', 'active');

export const getRootAppKey = () => getAppHeader('tov-root-appkey', 'root');

export const getGooglePlayServicesAvailable = () =>
  hostPlatform === 'android'
    ? askShell<boolean>(0, (shell, answer) => shell.getGooglePlayServicesAvailable(answer))
    : Promise.resolve(false);

export const isOnMainScreen = () =>
  askShell<boolean>(false, (shell, answer) => shell.isOnMainScreen(answer));

export const isAppInBackground = () =>
  askShell<boolean>(false, (shell, answer) => shell.isAppInBackground(answer));

export const emitEnvData = (data: EnvData) => tellShell(shell => shell.emitEnvData(data));

export const notifyModuleCommandListenerReady = () =>
  tellShell(shell => shell.notifyModuleCommandListenerReady());

// Tokens and user settings

export const setRefreshToken = (refreshToken: string) =>
  tellShell(shell => shell.setRefreshToken(refreshToken));

export const setTokenData = (data: {
  authProviderId: string;
  accessToken: string;
  refreshToken: string;
}) =>
  tellShell(shell => shell.setTokenData(data.authProviderId, data.accessToken, data.refreshToken));

export const notifyAppUserSettingsUpdated = () =>
  tellShell(shell => shell.notifyAppUserSettingsUpdated());

// Push notifications

export const getPushToken = () =>
  askShell<string>(0, (shell, answer) => shell.getPushToken(answer));

export const getRegisteredForPushNotifications = () =>
  askShell<boolean>(0, (shell, answer) => shell.isActiveAppRegisteredForPushNotifications(answer));

export const getPermissionEnabledForPushNotifications = () =>
  askShell<boolean>(0, (shell, answer) => shell.isPermissionEnabledForPushNotifications(answer));

/** Whether the user has answered the permission prompt. */
export const getPermissionDeterminedForPushNotifications = () =>
  askShell<boolean>(0, (shell, answer) => shell.isPermissionDeterminedForPushNotifications(answer));

export const registerForPushNotifications = () =>
  tellShell(shell => shell.registerActiveAppForPushNotifications());

/** Asks with the shell's own prompt before the system's, which a person sees only once. */
export const registerForPushNotificationsWithNativeSoftPrompt = () =>
  tellShell(shell => shell.registerActiveAppForPushNotificationsWithNativeSoftPrompt());

export const openSystemPushNotificationSettings = () =>
  tellShell(shell => shell.openSystemPushNotificationSettings());

export function openInAppPushNotificationSettings(topicId: string) {
  if (!topicId) return;
  const url = `${getEnvironment().feedsService}/menu/settings/topics/${topicId}`;
  tellShell(shell => shell.dispatchAction({ handler: 'settings', url, enableCache: false }));
}

// The shell's media player and downloads

export const getMediaPlaybackStateInfo = () =>
  askShell<MediaPlaybackState>(0, (shell, answer) => shell.getMediaPlaybackStateInfo(answer));

export const getNowPlayingPlaylistData = () =>
  askShell<{ mediaItemShortCode: string }[]>(0, (shell, answer) =>
    shell.getNowPlayingPlaylistData(answer),
  );

export const getMediaDownloadState = (downloadKey: string) =>
  askShell<DownloadState>(0, (shell, answer) => shell.getMediaDownloadState(downloadKey, answer));

export const getMediaPlayPositionForKey = (mediaKey: string) =>
  askShell<number>(0, (shell, answer) => shell.getMediaPlayPositionForKey(mediaKey, answer));

export const getMediaPlayDurationForKey = (mediaKey: string) =>
  askShell<number>(0, (shell, answer) => shell.getMediaPlayDurationForKey(mediaKey, answer));

export const setMediaPlayPositionForKey = (mediaKey: string, position: number) =>
  askShell<void>(0, (shell, done) =>
    shell.setMediaPlayPositionForKey(mediaKey, position, () => done()),
  );

export const removeMediaPlayStateForKey = (mediaKey: string) =>
  askShell<void>(0, (shell, done) => shell.removeMediaPlayStateForKey(mediaKey, () => done()));

export const playPauseMediaPlayer = () =>
  tellShell(shell => shell.togglePlayPause(), logFailure('toggle play / pause in media player'));

export const playPrevious = () =>
  tellShell(shell => shell.playPrevious(), logFailure('play previous in media player'));

export const playNext = () =>
  tellShell(shell => shell.playNext(), logFailure('play next in media player'));

export const seekPlayerWithDelta = (delta: number) =>
  tellShell(shell => shell.seekPlayerWithDelta(delta), logFailure('seek in media player'));

export const setMediaPlayDismissSwipeGestureEnabled = (enabled: boolean) =>
  tellShell(shell => shell.setMediaPlayDismissSwipeGestureEnabled(enabled));

// Chat

export const updateChatUnreadNumber = (total: number) =>
  tellShell(
    shell => shell.updateChatTotalUnreadNumber(total),
    logFailure('send chat total unread number over the bridge'),
  );

// Label printers

export const searchForBrotherPrinters = () =>
  askShell<BrotherPrinter[]>(undefined, (shell, answer) => shell.searchForPrinters(answer));

export const printToBrotherPrinter = (
  pdfFile: string,
  connection: PrinterConnection,
  address: string,
  labelId: string,
) =>
  new Promise<unknown>((resolve, reject) =>
    tellShell(
      shell =>
        shell.printToPrinter(pdfFile, connection, address, labelId, (result, error) =>
          error ? reject(error) : resolve(result),
        ),
      () => reject(),
    ),
  );
