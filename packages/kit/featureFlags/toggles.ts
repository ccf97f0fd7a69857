/** Names of feature flags in the flag service. */
export const UNLEASH_TOGGLES = {
  /** A kill switch: while it is on, playback progress isn't sent to the service. */
  MEDIA_SUPPRESS_PROGRESS_TRACKING: 'media-suppress-progress-tracking',
  MEDIA_KING_JAMES_TRANSLATION: 'media-king-james-translation',
  MEDIA_UNIVERSAL_PLAYER_IN_WEBSHELL: 'media-universal-player-in-webshell',
  DISPATCH_GROUP_ATTENDANCE: 'dispatch-group-attendance',
  CHECKIN_PRECHECK: 'checkin-precheck',
} as const;

export const FEATURE_FLAGS = {
  CHECKIN_PRECHECK: 'checkin-precheck',
  CHECK_IN_KIOSK_BROTHER_SDK: 'check-in-kiosk-brother-sdk',
} as const;

type ValueOf<Table> = Table[keyof Table];

export type Toggle = ValueOf<typeof UNLEASH_TOGGLES> | ValueOf<typeof FEATURE_FLAGS>;
