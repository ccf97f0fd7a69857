/*
 * Wraps the callbacks of the native shell in plain functions. Getters hand `askShell` a fallback
 * and a call that passes on `resolve`, while commands go through `tellShell`, some with a handler
 * that logs a failure. A few add logic of their own: headers are parsed, printing sorts errors
 * from results, and pausing first asks whether anything plays. The one piece of state kept here is
 * the last action, by which `dispatchAction` recognises a double tap.
 */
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
 * The operations of the native shell, for use in screens. An operation with a result returns a
 * promise, which rejects with a fallback value when the call fails. The others return nothing and
 * never throw, except `dispatchAction` on the web.
 */

const log = debug('umo:kit:NativeHelpers');

/**
 * Takes the end of the message first and returns the handler for the error: `logFailure('dispatch
 * action')` logs "Failed to dispatch action" with the error.
 */
const logFailure = (what: string) => (error: unknown) => log(`Failed to ${what}`, error);

// Actions

/** The same action again within this time comes from a double tap. */
const doubleTapMs = 500;

/**
 * With a time of minus infinity, the first action is infinitely far from the one before and can't
 * count as a double tap.
 */
let lastAction = { json: '', time: -Infinity };

/**
 * Compares the action with the previous press and takes its place, even when the answer is true.
 * Presses of one action at 0, 400 and 800 ms therefore pass only the first, as each is less than
 * 500 ms after the one before. Call it once for each press: a second call would find the press
 * itself and return true.
 */
function isDoubleTap(action: ShellAction) {
  const before = lastAction;
  // The JSON text is compared because callers usually build a new object for each press. The same
  // properties in another order count as another action.
  lastAction = { json: JSON.stringify(action), time: performance.now() };
  return lastAction.json === before.json && lastAction.time - before.time < doubleTapMs;
}

/** Passes an action to the shell. Ignores the second press of a double tap. */
export function dispatchAction(action: ShellAction) {
  if (hostPlatform === 'web') {
    const error = new Error('web attempted to use native dispatchAction');
    // Reported before it is thrown, so the report is made even if the caller catches the error.
    logError(error, { tags: { label: 'web: attempted to use native dispatchAction' } });
    throw error;
  }
  if (isDoubleTap(action)) return;
  tellShell(shell => shell.dispatchAction(action), logFailure('dispatch action'));
}

// Bars and presentation

export const setTopBarStyle = (style: NativeTopBarStyle, ...flags: boolean[]) =>
  tellShell(shell => shell.setTopBarStyle(style, ...flags));

export const setTopBarTitle = (title: string) => tellShell(shell => shell.setTopBarTitle(title));

export const showBottomTabBar = (visible: boolean, animated: boolean) =>
  tellShell(shell => shell.setTabBarVisibility(visible, animated));

/**
 * The 0 comes as a rejection, not as a result. A caller that wants it as the height has to catch
 * it, as in `.catch(() => 0)`.
 */
export const getNativeTopBarHeight = () =>
  askShell<number>(0, (shell, resolve) => shell.getTopBarHeight(resolve));

export const getNativeBottomBarHeight = () =>
  askShell<number>(0, (shell, resolve) => shell.getBottomBarHeight(resolve));

/**
 * The fallback has no sides at all, so after a failure each inset is undefined and not 0.
 */
export const getSafeAreaInsets = () =>
  askShell<SafeAreaInsets>({}, (shell, resolve) => shell.getSafeAreaInsets(resolve));

export const getActionMenuCoordinates = () =>
  askShell<Record<string, number>>({}, (shell, resolve) => shell.getActionMenuCoordinates(resolve));

export const isCurrentNavigationControllerModal = () =>
  askShell<boolean>(false, (shell, resolve) => shell.isCurrentNavigationControllerModal(resolve));

/**
 * Tries both ways to close, since the page may be shown by the shell or inside a web view.
 */
export function dismissHostedModal() {
  tellShell(shell => shell.dismiss());
  try {
    // `react-native-webview` puts this object on the page it shows. Anywhere else it is undefined
    // and no message is sent.
    const page = globalThis as { ReactNativeWebView?: { postMessage(message: string): void } };
    page.ReactNativeWebView?.postMessage('dismiss');
  } catch {
    // the web view that contains this page is already closing
  }
}

/** Tells the shell whether the root shows the first screen of its stack. */
export const setHostedAppIsAtRoot = (isAtRoot: boolean) =>
  tellShell(
    shell => shell.setHostedAppIsAtRoot(isAtRoot),
    logFailure('send whether the root shows its first screen'),
  );

// App and device

export const getAppTheme = () =>
  askShell<'light' | 'dark' | 'system'>(0, (shell, resolve) => shell.getTheme(resolve));

/** How often the user has started the app. */
export const getAppLaunchCount = () =>
  askShell<number>(0, (shell, resolve) => shell.getAppLaunchCount(resolve));

export const getDeviceType = () =>
  askShell<string>('', (shell, resolve) => shell.getDeviceType(resolve));

/**
 * The fallback need not have the type of the result, since it only reaches the caller's rejection
 * handler. Don't use it as a name.
 */
export const getNativeDeviceName = () =>
  askShell<string>(0, (shell, resolve) => shell.getDeviceName(resolve));

/** The id of this installation of the app. */
export const getUserInstallId = () =>
  askShell<string>('', (shell, resolve) => shell.getUserInstallId(resolve));

export const getNativeDebugInfo = () =>
  askShell<unknown>(0, (shell, resolve) => shell.getDebugInfo(resolve));

export { getNativeAppHeaders };

/**
 * Reads one header out of the JSON text that the shell sends. Callers need no `catch`: the web, a
 * failed call, broken JSON and a header that isn't there all give undefined. `what` serves only
 * the log.
 */
async function getAppHeader(name: string, what: string): Promise<string | undefined> {
  if (hostPlatform === 'web') return undefined;
  try {
    // The `await` has to be inside the `try`, so that a rejected request for the headers is caught
    // like a parse error.
    return JSON.parse(await getNativeAppHeaders())[name];
  } catch (error) {
    log(`Could not get ${what} appkey`, error);
    return undefined;
  }
}

export const getActiveAppKey = () => getAppHeader('tov-active-appkey', 'active');

export const getRootAppKey = () => getAppHeader('tov-root-appkey', 'root');

/**
 * Platforms other than Android resolve with false without asking the shell. On Android a failed
 * call still rejects, so callers have to handle both.
 */
export const getGooglePlayServicesAvailable = () =>
  hostPlatform === 'android'
    ? askShell<boolean>(0, (shell, resolve) => shell.getGooglePlayServicesAvailable(resolve))
    : Promise.resolve(false);

export const isOnMainScreen = () =>
  askShell<boolean>(false, (shell, resolve) => shell.isOnMainScreen(resolve));

/**
 * A failed call rejects with false, while a shell that answers "no" resolves with it. Only a
 * caller that catches the rejection treats the two alike.
 */
export const isAppInBackground = () =>
  askShell<boolean>(false, (shell, resolve) => shell.isAppInBackground(resolve));

export const emitEnvData = (data: EnvData) => tellShell(shell => shell.emitEnvData(data));

/**
 * Call it only once a listener for `ModuleCommand` is in place, as `ModuleCommandContextProvider`
 * does.
 */
export const notifyModuleCommandListenerReady = () =>
  tellShell(shell => shell.notifyModuleCommandListenerReady());

// Tokens and user settings

export const setRefreshToken = (refreshToken: string) =>
  tellShell(shell => shell.setRefreshToken(refreshToken));

/**
 * The shell takes three strings by position. The named properties keep callers from swapping them,
 * which the compiler could not notice, so keep the order of the arguments below.
 */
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
  askShell<string>(0, (shell, resolve) => shell.getPushToken(resolve));

export const getRegisteredForPushNotifications = () =>
  askShell<boolean>(0, (shell, resolve) =>
    shell.isActiveAppRegisteredForPushNotifications(resolve),
  );

/**
 * Doesn't tell whether the user has been asked yet. `getPermissionDeterminedForPushNotifications`
 * answers that.
 */
export const getPermissionEnabledForPushNotifications = () =>
  askShell<boolean>(0, (shell, resolve) => shell.isPermissionEnabledForPushNotifications(resolve));

/** Whether the user has answered the permission prompt. */
export const getPermissionDeterminedForPushNotifications = () =>
  askShell<boolean>(0, (shell, resolve) =>
    shell.isPermissionDeterminedForPushNotifications(resolve),
  );

export const registerForPushNotifications = () =>
  tellShell(shell => shell.registerActiveAppForPushNotifications());

/** Shows the shell's own prompt first, because the system shows its prompt only once. */
export const registerForPushNotificationsWithNativeSoftPrompt = () =>
  tellShell(shell => shell.registerActiveAppForPushNotificationsWithNativeSoftPrompt());

export const openSystemPushNotificationSettings = () =>
  tellShell(shell => shell.openSystemPushNotificationSettings());

export function openInAppPushNotificationSettings(topicId: string) {
  // Without an id the URL would end in `/topics/` and name no topic.
  if (!topicId) return;
  const url = `${getEnvironment().feedsService}/menu/settings/topics/${topicId}`;
  // Goes to the shell directly and not through `dispatchAction`. So it doesn't throw on the web,
  // and a quick second press is sent as well.
  tellShell(shell => shell.dispatchAction({ handler: 'settings', url, enableCache: false }));
}

// The shell's media player and downloads

export const getMediaPlaybackStateInfo = () =>
  askShell<MediaPlaybackState>(0, (shell, resolve) => shell.getMediaPlaybackStateInfo(resolve));

export const getNowPlayingPlaylistData = () =>
  askShell<{ mediaItemShortCode: string }[]>(0, (shell, resolve) =>
    shell.getNowPlayingPlaylistData(resolve),
  );

export const getMediaDownloadState = (downloadKey: string) =>
  askShell<DownloadState>(0, (shell, resolve) => shell.getMediaDownloadState(downloadKey, resolve));

export const getMediaPlayPositionForKey = (mediaKey: string) =>
  askShell<number>(0, (shell, resolve) => shell.getMediaPlayPositionForKey(mediaKey, resolve));

export const getMediaPlayDurationForKey = (mediaKey: string) =>
  askShell<number>(0, (shell, resolve) => shell.getMediaPlayDurationForKey(mediaKey, resolve));

/**
 * Resolves without a value when the shell calls back, so a caller can wait for that before it goes
 * on. Whatever the shell passes to the callback is dropped.
 */
export const setMediaPlayPositionForKey = (mediaKey: string, position: number) =>
  askShell<void>(0, (shell, resolve) =>
    shell.setMediaPlayPositionForKey(mediaKey, position, () => resolve()),
  );

/**
 * Waits for the shell's callback in the same way as `setMediaPlayPositionForKey`.
 */
export const removeMediaPlayStateForKey = (mediaKey: string) =>
  askShell<void>(0, (shell, resolve) =>
    shell.removeMediaPlayStateForKey(mediaKey, () => resolve()),
  );

/**
 * Toggles, so it also starts a player that is paused. To be sure of a pause, use
 * `pauseMediaPlayer`.
 */
export const playPauseMediaPlayer = () =>
  tellShell(shell => shell.togglePlayPause(), logFailure('toggle play / pause in media player'));

/** Pauses the shell's player if it plays. */
export async function pauseMediaPlayer() {
  // If the state can't be read, it counts as not playing. Toggling without knowing could start the
  // player instead.
  const player = await getMediaPlaybackStateInfo().catch(() => undefined);
  // The command returns nothing to wait for, so the promise resolves once it has been sent, not
  // once the player has stopped.
  if (player?.isPlaying) playPauseMediaPlayer();
}

export const playPrevious = () =>
  tellShell(shell => shell.playPrevious(), logFailure('play previous in media player'));

export const playNext = () =>
  tellShell(shell => shell.playNext(), logFailure('play next in media player'));

export const seekPlayerWithDelta = (delta: number) =>
  tellShell(shell => shell.seekPlayerWithDelta(delta), logFailure('seek in media player'));

export const setMediaPlayDismissSwipeGestureEnabled = (enabled: boolean) =>
  tellShell(shell => shell.setMediaPlayDismissSwipeGestureEnabled(enabled));

// Chat

/** Android: removes the notifications of a conversation. */
export const clearNotification = (channelUrl: string) =>
  tellShell(
    shell => shell.clearNotification(channelUrl),
    logFailure('clear the notifications of a conversation'),
  );

export const updateChatUnreadNumber = (total: number) =>
  tellShell(
    shell => shell.updateChatTotalUnreadNumber(total),
    logFailure('send chat total unread number over the bridge'),
  );

// Label printers

export const searchForBrotherPrinters = () =>
  askShell<BrotherPrinter[]>(undefined, (shell, resolve) => shell.searchForPrinters(resolve));

/** Tells the shell where the latest labels are. */
export const setLabelFilePath = (path: string) =>
  tellShell(shell => void shell.setLabelFilePath(path).catch(() => {}));

/**
 * Builds its own promise because the shell's callback has a second argument for the error, for
 * which `askShell` offers no `reject`. An error wins over a result: a callback with `'printed'`
 * and `'out of paper'` rejects with `'out of paper'`. If the call itself fails, the promise
 * rejects with undefined, so a handler can't count on a message.
 */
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
