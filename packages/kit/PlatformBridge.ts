import { NativeModules } from 'react-native';

import type { ModuleCommand } from './ModuleCommand';
import type { NativeTopBarStyle, ShellAction } from './ShellAction';

/** The shell answers a question by calling back. */
type Answer<Value> = (value: Value) => void;

export type DownloadState = 'none' | 'in_progress' | 'completed';

export interface MediaPlaybackState {
  appKey?: string;
  mediaItemShortCode?: string;
  /** the id that all entries of one playlist share, when whoever made the playlist gave one */
  customid?: string;
  playId?: string;
  positionMsec?: number;
  durationMsec?: number;
  isPlaying?: boolean;
  isBuffering?: boolean;
  isSeeking?: boolean;
  isSeekable?: boolean;
  isLiveStream?: boolean;
  isComplete?: boolean;
  isInterrupted?: boolean;
  isVideo?: boolean;
  isAudioVideoSwitchEnabled?: boolean;
  /** only in an answer: the player is still loading */
  isLoading?: boolean;
  /** only in an answer: under this key the shell keeps the item's position */
  savedStateKey?: string;
}

export interface SafeAreaInsets {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

export interface BrotherPrinter {
  model: string;
  /** "bluetooth" or another connection */
  type: string;
  location: string;
  ipaddress: string;
  serialNumber: string;
}

export type PrinterConnection = 'wifi' | 'bluetooth';

/** What the app shows and what the service expects to hear about the user's surroundings. */
export type EnvData = Record<string, unknown>;

/** Every operation of the native shell. `NativeHelpers` wraps the ones that screens use. */
export interface Bridge {
  // actions
  dispatchAction(action: ShellAction): void;

  // bars and presentation
  setTopBarStyle(style: NativeTopBarStyle, ...flags: boolean[]): void;
  setTopBarTitle(title: string): void;
  getCurrentPrimaryTopBarStyle(answer: Answer<NativeTopBarStyle | undefined>): void;
  setTabBarVisibility(visible: boolean, animated: boolean): void;
  setStatusBarVisibility(visible: boolean, animated: boolean): void;
  setNavigationBarVisibility(visible: boolean, animated: boolean): void;
  getTopBarHeight(answer: Answer<number>): void;
  getBottomBarHeight(answer: Answer<number>): void;
  getSafeAreaInsets(answer: Answer<SafeAreaInsets>): void;
  getActionMenuCoordinates(answer: Answer<Record<string, number>>): void;
  isCurrentNavigationControllerModal(answer: Answer<boolean>): void;
  dismiss(): void;
  setHostedAppIsAtRoot(isAtRoot: boolean): void;
  setCurrentScreenHasMedia(hasMedia: true): void;

  // app and device
  getTheme(answer: Answer<'light' | 'dark' | 'system'>): void;
  getDeviceType(answer: Answer<string>): void;
  getDeviceName(answer: Answer<string>): void;
  getDebugInfo(answer: Answer<unknown>): void;
  getHeaders(answer: Answer<string>): void;
  getUserInstallId(answer: Answer<string>): void;
  getAppLaunchCount(answer: Answer<number>): void;
  getGooglePlayServicesAvailable(answer: Answer<boolean>): void;
  isOnMainScreen(answer: Answer<boolean>): void;
  isAppInBackground(answer: Answer<boolean>): void;
  emitEnvData(data: EnvData): void;
  notifyModuleCommandListenerReady(): void;
  logEvent(name: string, parameters?: Record<string, unknown>): void;

  // tokens and user settings
  setRefreshToken(refreshToken: string): void;
  setTokenData(authProviderId: string, accessToken: string, refreshToken: string): void;
  notifyAppUserSettingsUpdated(): void;

  // push notifications
  getPushToken(answer: Answer<string>): void;
  isActiveAppRegisteredForPushNotifications(answer: Answer<boolean>): void;
  isPermissionEnabledForPushNotifications(answer: Answer<boolean>): void;
  isPermissionDeterminedForPushNotifications(answer: Answer<boolean>): void;
  registerActiveAppForPushNotifications(): void;
  registerActiveAppForPushNotificationsWithNativeSoftPrompt(): void;
  unregisterAppFromPushNotifications(appKey: string): void;
  openSystemPushNotificationSettings(): void;
  dispatchPushNotificationPromptIfNeeded(): void;
  clearNotification(id: string): void;

  // the shell's media player and downloads
  getMediaPlaybackStateInfo(answer: Answer<MediaPlaybackState>): void;
  getNowPlayingPlaylistData(answer: Answer<{ mediaItemShortCode: string }[]>): void;
  getMediaDownloadState(key: string, answer: Answer<DownloadState>): void;
  getMediaPlayPositionForKey(key: string, answer: Answer<number>): void;
  getMediaPlayDurationForKey(key: string, answer: Answer<number>): void;
  setMediaPlayPositionForKey(key: string, position: number, done: () => void): void;
  removeMediaPlayStateForKey(key: string, done: () => void): void;
  togglePlayPause(): void;
  playPrevious(): void;
  playNext(): void;
  seekPlayerWithDelta(delta: number): void;
  setMediaPlayDismissSwipeGestureEnabled(enabled: boolean): void;

  // chat
  updateChatTotalUnreadNumber(total: number): void;

  // label printers
  searchForPrinters(answer: Answer<BrotherPrinter[]>): void;
  printToPrinter(
    pdfFile: string,
    connection: PrinterConnection,
    address: string,
    labelId: string,
    answer: (result: unknown, error?: unknown) => void,
  ): void;
  checkPrinterStatus(connection: PrinterConnection, address: string, answer: Answer<string>): void;
  setLabelFilePath(path: string): Promise<void>;
}

/** What the shell tells, and the record that comes with it. */
export interface NativeEvents {
  ModuleCommand: { moduleCommand?: ModuleCommand };
  DownloadStatusChanged: { key: string; status: DownloadState };
  MediaPlaybackStateChanged: MediaPlaybackState;
  AuthorizationChanged: {
    appKey?: string;
    authProviderId?: string;
    refreshToken?: string;
    refreshTokenUrl?: string;
    token?: string;
    source?: string;
  };
  AuthorizationError: undefined;
  Focus: { componentId?: string; focused?: boolean };
  Reload: { componentId?: string; needsReloadInitialContent?: boolean };
  NotifyAppUserSettingsUpdated: undefined;
  RegistrationForNotificationsUpdated: undefined;
  TopBarStyleChanged: { style?: NativeTopBarStyle };
  playControlsWillAppear: { show?: boolean };
  toggleAudioVideoSwitch: undefined;
}

/**
 * The native shell, or nothing where there is none. A shell may lack single operations, so call
 * it through `NativeHelpers`, or guard the call.
 */
export const PlatformBridge: Bridge | undefined = NativeModules.PlatformBridge ?? undefined;
