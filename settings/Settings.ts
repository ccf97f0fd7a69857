/**
 * The settings of one deployment: addresses, client keys and switches.
 * `example.ts` explains every value.
 */
export interface Settings {
  /**
   * The record needs a key for each name in `BuildValueName`, so a settings object that leaves one
   * out doesn't compile. A value that isn't used is an empty string instead.
   */
  values: Record<BuildValueName, string>;
  /**
   * Each environment needs its own entry, but the entries may be one shared object, as in
   * `example.ts` and `standins.ts`.
   */
  hosts: Record<EnvironmentName, Hosts>;
  platformDomains: string[];
  crashReportDsn: string;
  developerAccessToken: string;
  sandbox: { guestToken: string; mediaPage: string };
  legalName: string;
  termsPage: string;
  privacyPage: string;
  supportPage: string;
  feedbackForm: string;
  statusPage: string;
  assetGivingPage: string;
  recaptchaScript: string;
  standardRecaptchaScript: string;
  paymentScript: string;
  placesService: string;
  placesScript: string;
  staticMaps: string;
  linkPreviewProxy: string;
  stockCovers: string[];
  shortLinkHost: string;
  setupLinkHost: string;
  labelFonts: string;
  facebookAppId: string;
  featuredAppsKey: string;
}

/**
 * A name added here makes each settings object incomplete until its `hosts` has an entry for it.
 */
export type EnvironmentName = 'dev' | 'stage' | 'prod';

export interface Hosts {
  coreApi: string;
  feeds: string;
  images: string;
  webApp: string;
  legacyWebApp: string;
  messagingWeb: string;
  liveWeb: string;
  analytics: string;
  featureFlags: string;
  publicSite: string;
  /**
   * Ends in "/" in both settings objects, unlike the other hosts. Keep that when you change the
   * address.
   */
  gifs: string;
}

/**
 * The values are strings, switches too: `SENTRY_ENABLED` is off as "false" in `example.ts` and off
 * as an empty string in `standins.ts`.
 */
export type BuildValueName =
  | 'BUILD_ENV'
  | 'SENTRY_ENABLED'
  | 'SENTRY_DIST'
  | 'GA_MEASUREMENT_ID'
  | 'DEV_RETURN_URL_ACCESS_TOKEN'
  | 'DEV_UNLEASH_CLIENT_KEY'
  | 'PROD_UNLEASH_CLIENT_KEY'
  | 'EUA_RECAPTCHA_SITE_KEY_DEV'
  | 'EUA_RECAPTCHA_SITE_KEY_STAGE'
  | 'EUA_RECAPTCHA_SITE_KEY_PROD'
  | 'EUA_RECAPTCHA_SITE_KEY_TEST_FAIL_WEB'
  | 'EUA_RECAPTCHA_SITE_KEY_TEST_SUCCESS_WEB'
  | 'EUA_RECAPTCHA_SITE_KEY_TEST_SUCCESS_ANDROID'
  | 'EUA_RECAPTCHA_SITE_KEY_TEST_SUCCESS_IOS'
  | 'GOOGLE_CAPTCHA_KEY_DEV'
  | 'GOOGLE_CAPTCHA_KEY_STAGE'
  | 'GOOGLE_CAPTCHA_KEY_PROD'
  | 'GOOGLE_MAPS_KEY'
  | 'GOOGLE_MAPS_KEY_DEV'
  | 'GUEST_TOKENS_SERVICE_CLIENT_ID_DEV'
  | 'GUEST_TOKENS_SERVICE_CLIENT_ID_STAGE'
  | 'GUEST_TOKENS_SERVICE_CLIENT_ID_PROD'
  | 'GUEST_TOKENS_SERVICE_CLIENT_SECRET_DEV'
  | 'GUEST_TOKENS_SERVICE_CLIENT_SECRET_STAGE'
  | 'GUEST_TOKENS_SERVICE_CLIENT_SECRET_PROD'
  | 'DEV_STRIPE_KEY'
  | 'DEV_STRIPE_TEST_KEY'
  | 'STAGE_STRIPE_KEY'
  | 'STAGE_STRIPE_TEST_KEY'
  | 'PROD_STRIPE_KEY'
  | 'PROD_STRIPE_TEST_KEY'
  | 'ENCODED_TENOR_API_KEY';
