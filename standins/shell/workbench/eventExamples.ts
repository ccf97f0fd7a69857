import type { NativeEvents } from '~/kit/PlatformBridge';

/** An example payload for each event of the shell. */
export const eventExamples: { [Name in keyof NativeEvents]-?: NativeEvents[Name] | null } = {
  ModuleCommand: { moduleCommand: { name: 'navigate_channel_list' } },
  AuthorizationChanged: { appKey: 'CHURCH', token: '', refreshToken: '' },
  AuthorizationError: null,
  DownloadStatusChanged: { key: '', status: 'completed' },
  Focus: { componentId: 'screen-1', focused: true },
  MediaPlaybackStateChanged: { isPlaying: true, positionMsec: 0, durationMsec: 60000 },
  NotifyAppUserSettingsUpdated: null,
  RegistrationForNotificationsUpdated: null,
  Reload: { componentId: 'screen-1', needsReloadInitialContent: true },
  TopBarStyleChanged: { style: 'dark' },
  playControlsWillAppear: { show: true },
  toggleAudioVideoSwitch: null,
};
