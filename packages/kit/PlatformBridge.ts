import { NativeModules } from 'react-native';

import type { ModuleCommand } from './ModuleCommand';
import type { NativeTopBarStyle, ShellAction } from './ShellAction';

/** Receives the result of an operation. */
type Callback<Value> = (value: Value) => void;

export type DownloadState = 'none' | 'in_progress' | 'completed';

export interface MediaPlaybackState {
  appKey?: string;
  mediaItemShortCode?: string;
  /** An id that all items of a playlist share, if the playlist has one. */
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
  /** Only from `getMediaPlaybackStateInfo`: the player is still loading. */
  isLoading?: boolean;
  /** Only from `getMediaPlaybackStateInfo`: the key for `getMediaPlayPositionForKey`. */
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
  /** "bluetooth" or another connection. */
  type: string;
  location: string;
  ipaddress: string;
  serialNumber: string;
}

export type PrinterConnection = 'wifi' | 'bluetooth';

/** What the shell needs to know about the current environment, such as its guest token. */
export type EnvData = Record<string, unknown>;

/** Every operation of the native shell. `NativeHelpers` wraps the ones that screens use. */
export interface Bridge {
  // actions
  dispatchAction(action: ShellAction): void;

  // bars and presentation
  setTopBarStyle(style: NativeTopBarStyle, ...flags: boolean[]): void;
  setTopBarTitle(title: string): void;
  getCurrentPrimaryTopBarStyle(callback: Callback<NativeTopBarStyle | undefined>): void;
  setTabBarVisibility(visible: boolean, animated: boolean): void;
  setStatusBarVisibility(visible: boolean, animated: boolean): void;
  setNavigationBarVisibility(visible: boolean, animated: boolean): void;
  getTopBarHeight(callback: Callback<number>): void;
  getBottomBarHeight(callback: Callback<number>): void;
  getSafeAreaInsets(callback: Callback<SafeAreaInsets>): void;
  getActionMenuCoordinates(callback: Callback<Record<string, number>>): void;
  isCurrentNavigationControllerModal(callback: Callback<boolean>): void;
  dismiss(): void;
  setHostedAppIsAtRoot(isAtRoot: boolean): void;
  setCurrentScreenHasMedia(hasMedia: true): void;

  // app and device
  getTheme(callback: Callback<'light' | 'dark' | 'system'>): void;
  getDeviceType(callback: Callback<string>): void;
  getDeviceName(callback: Callback<string>): void;
  getDebugInfo(callback: Callback<unknown>): void;
  getHeaders(callback: Callback<string>): void;
  getUserInstallId(callback: Callback<string>): void;
  getAppLaunchCount(callback: Callback<number>): void;
  getGooglePlayServicesAvailable(callback: Callback<boolean>): void;
  isOnMainScreen(callback: Callback<boolean>): void;
  isAppInBackground(callback: Callback<boolean>): void;
  emitEnvData(data: EnvData): void;
  notifyModuleCommandListenerReady(): void;
  logEvent(name: string, parameters?: Record<string, unknown>): void;

  // tokens and user settings
  setRefreshToken(refreshToken: string): void;
  setTokenData(authProviderId: string, accessToken: string, refreshToken: string): void;
  notifyAppUserSettingsUpdated(): void;

  // push notifications
  getPushToken(callback: Callback<string>): void;
  isActiveAppRegisteredForPushNotifications(callback: Callback<boolean>): void;
  isPermissionEnabledForPushNotifications(callback: Callback<boolean>): void;
  isPermissionDeterminedForPushNotifications(callback: Callback<boolean>): void;
  registerActiveAppForPushNotifications(): void;
  registerActiveAppForPushNotificationsWithNativeSoftPrompt(): void;
  unregisterAppFromPushNotifications(appKey: string): void;
  openSystemPushNotificationSettings(): void;
  dispatchPushNotificationPromptIfNeeded(): void;
  clearNotification(id: string): void;

  // the shell's media player and downloads
  getMediaPlaybackStateInfo(callback: Callback<MediaPlaybackState>): void;
  getNowPlayingPlaylistData(callback: Callback<{ mediaItemShortCode: string }[]>): void;
  getMediaDownloadState(key: string, callback: Callback<DownloadState>): void;
  getMediaPlayPositionForKey(key: string, callback: Callback<number>): void;
  getMediaPlayDurationForKey(key: string, callback: Callback<number>): void;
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
  searchForPrinters(callback: Callback<BrotherPrinter[]>): void;
  printToPrinter(
    pdfFile: string,
    connection: PrinterConnection,
    address: string,
    labelId: string,
    callback: (result: unknown, error?: unknown) => void,
  ): void;
  checkPrinterStatus(
    connection: PrinterConnection,
    address: string,
    callback: Callback<string>,
  ): void;
  setLabelFilePath(path: string): Promise<void>;
}

/** The events of the shell, each with its payload. */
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
 * The native shell, or undefined when there is none. A shell may lack some operations, so call them
 * through `NativeHelpers` or `askShell.ts`, which catch the error.
 */
export const PlatformBridge: Bridge | undefined = NativeModules.PlatformBridge ?? undefined;
