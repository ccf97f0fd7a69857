/**
 * Everything that Keld stores on a device, and who owns it. "person": it is removed when the user
 * signs out or another user signs in. "device": it stays.
 *
 * Each new key needs a line here, or TypeScript refuses it. "*" stands for an id, an address or the
 * like. Devices hold data under these names, so a key that has shipped is never renamed.
 */
export const storedKeys = {
  /** Texts, for `getStoredItem` and `setStoredItem`. */
  plain: {
    /** The services from which the data on this device came: "dev", "stage" or "prod". */
    environment: 'device',

    /** By app key, or else organisation key. */
    'auth_providers_*': 'device',
    /** Where a provider's token is renewed, by provider id. */
    'refresh_token_endpoint_*': 'device',
    /** The service has not been told of the last sign-out yet. */
    unheard_sign_out: 'device',
    // earlier versions kept the token of their only provider here
    refresh_token_endpoint: 'device',
    access_token: 'person',

    last_app_update_prompt_date: 'device',
    last_app_update_prompt_version: 'device',
    last_add_phone_prompt_date: 'person',
    /** The user has found the account menu. */
    'account-avatar-callout': 'device',

    /** Responses, by address. */
    'downloader:*': 'person',
    'searchApp:*': 'person',
    /** App records, by address. */
    'apps:*': 'device',
    /** Feature flags. */
    'unleash:repository:*': 'device',

    'emoji:history': 'device',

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
    /** By provider id. */
    'access_token_*': 'person',
    /** By app key. */
    'user_info_*': 'person',

    guest_token: 'device',
    guest_token_client_id: 'device',
    guest_token_expiration_timestamp: 'device',
  },
} as const satisfies Record<string, Record<string, 'device' | 'person'>>;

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
