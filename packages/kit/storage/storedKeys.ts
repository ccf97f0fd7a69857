/**
 * The keys of everything that Keld stores on a device. Items marked "person" are removed when the
 * user signs out or another user signs in. Items marked "device" stay.
 *
 * TypeScript accepts only keys from this table, so add each new one. "*" stands for an id, a URL or
 * the like. Never rename a key that has shipped: devices already have data under it.
 */
export const storedKeys = {
  /** Strings, for `getStoredItem` and `setStoredItem`. */
  plain: {
    /** The environment that the stored data belongs to: "dev", "stage" or "prod". */
    environment: 'device',
    /** Always set. If it is missing, the app has just been installed. */
    is_installed: 'device',

    /** By app key, or by organisation key when there is no app key. */
    'auth_providers_*': 'device',
    /** The URL that renews a provider's access token, by provider id. */
    'refresh_token_endpoint_*': 'device',
    /** When the last user signed out, while the service may not know it yet. */
    unheard_sign_out: 'device',
    /** When a published web page last began to renew the token. */
    token_renewal: 'device',
    /** The last gifts and pledges, by their kind and a hash. They stay: their donors may sign in again. */
    'sent_request:*': 'device',
    // from earlier versions, which had only one provider
    refresh_token_endpoint: 'device',
    access_token: 'person',

    last_app_update_prompt_date: 'device',
    last_app_update_prompt_version: 'device',
    last_add_phone_prompt_date: 'person',
    /** Set when the user has dismissed the callout that points to the account menu. */
    'account-avatar-callout': 'device',
    /** Set when the user has dismissed the hint at the pass for check-in, by event id. */
    'precheck-callout*': 'device',
    /** Set when the user knows that they can add an app to their favourites. */
    'favorites-callout': 'device',
    /** "true" when the user has removed the row that says that their profile is complete. */
    'progress-bar-callout-hidden': 'person',

    /** Cached responses, by URL. */
    'downloader:*': 'person',
    'searchApp:*': 'person',
    /** Cached app records, by URL. */
    'apps:*': 'device',
    /** Which play record belongs to a position that the shell's player has stored. */
    'TrackMediaProgress:*': 'person',
    /** Feature flags. */
    'unleash:repository:*': 'device',

    /** Set when the user knows that the player can play the audio alone. */
    'listen-callout': 'device',
    /** How often guests have played media since they were last asked to sign in. */
    'player-prompt-auth-modal-play-count': 'device',
    'player-prompt-auth-modal-last-time-shown': 'device',

    'emoji:history': 'device',

    /** Set when the user has answered the schedule's question about notifications, by app key. */
    'schedule-notifications-prompt-*': 'device',

    // the ids of the chat's app and user, as JSON
    '@appId': 'person',
    '@userId': 'person',
    '@endUserId': 'person',
    /** Set when the user has closed the chat's introduction, with the version of Keld. */
    '@introPresented': 'device',
    '@keldVersion': 'device',
    /** Set when the callout about group events has been shown. */
    showGroupEventCallout: 'device',
    /** When the composer first offered group events. */
    showGroupEventBadgeDate: 'device',

    /** From 0 to 1. */
    'player-volume': 'device',
    'player-mute': 'device',
    /** The language of the chosen subtitles, or "off". */
    'player-subtitle-language': 'device',

    // what makes this device a kiosk, see `packages/kiosk/device/kioskSettings.ts`
    check_in_app_key: 'device',
    check_in_org_key: 'device',
    check_in_device_id: 'device',
    check_in_access_token_expires_at: 'device',
    'assigned-kiosk': 'device',
    'direct-print-station-id': 'device',
    'selected-print-station-id': 'device',
    'selected-printer': 'device',
    'selected-label-size': 'device',
    'device-name': 'device',
    /** Set while visitors use the kiosk, so that a reload doesn't open the pages of the staff. */
    'kiosk-is-locked': 'device',
    // from earlier versions
    'zedoz-print-station-id': 'device',
    /** The camera that scans passes: "front" or "back". */
    'qr-camera-setting': 'device',
    /** The event to which somebody wants to check in with a pass. */
    'selected-pre-check-event': 'person',
    /** Who comes, and to which session, by event. */
    'pre-check:*': 'person',
    /** Set when the kiosk has shown its hint about printers. */
    showPrinterCallout: 'device',

    /** Set when the user has seen the tour of the search. */
    'seen-search-tour': 'device',
    /** Set while the user searches near their own position. */
    'location-query-description': 'device',

    bibleSettings: 'device',
    bibleLocation: 'device',
    bibleLocationAndContent: 'device',
    highlightedVerses: 'device',
    readingPlanProgress: 'device',
    '@isKJVBibleDefaultTranslation': 'device',
    '@bibleSwipeGuidePresented': 'device',
  },

  /** Tokens and personal records, for `getProtectedItem` and `setProtectedItem`. */
  protected: {
    refresh_token: 'person',
    /** Changes with each sign-in, but not when tokens are renewed. */
    sign_in_id: 'person',
    /** By provider id. */
    'access_token_*': 'person',
    /** By app key. */
    'user_info_*': 'person',

    check_in_access_token: 'device',
    check_in_refresh_token: 'device',

    guest_token: 'device',
    guest_token_client_id: 'device',
    guest_token_expiration_timestamp: 'device',
  },
} as const satisfies Record<string, Record<string, 'device' | 'person'>>;

/** The prefix of protected items in browsers, which keep them in `localStorage`. */
export const protectedPrefix = 'protected:';

type Store = keyof typeof storedKeys;
type KeyOf<Pattern> = Pattern extends `${infer Prefix}*` ? `${Prefix}${string}` : Pattern;

export type StoredKey = KeyOf<keyof typeof storedKeys.plain>;
export type ProtectedKey = KeyOf<keyof typeof storedKeys.protected>;

const matches = (key: string, pattern: string) =>
  pattern.endsWith('*') ? key.startsWith(pattern.slice(0, -1)) : key === pattern;

export const isPersonal = (store: Store, key: string) =>
  Object.entries(storedKeys[store]).some(
    ([pattern, owner]) => owner === 'person' && matches(key, pattern),
  );
