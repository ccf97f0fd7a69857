/*
 * Builds the settings that connect the app to services on the local machine. The port and the host
 * name are worked out once, when the module loads, and give three base addresses: the services,
 * the page's own origin, and the same services under the machine's other host name. Nearly all
 * addresses in the exported object are put together from these three. The build values start as a
 * copy of those in `example.ts`, and the entries after the spread replace some of them.
 */
import example from './example';
import type { Hosts, Settings } from './Settings';

/** Settings for development. All addresses lead to `standins/services` on this machine. */

// The services have the same host name as the page, "localhost" or "127.0.0.1": they share cookies.
// A test starts its own services and sets `standinsPort` before the page loads. "npm start" sets the variable.
const page = globalThis as { location?: Location; standinsPort?: number };
/**
 * The port of a test wins, then the variable, then 4000. It is read only here, so setting
 * `standinsPort` after this module has loaded changes nothing.
 */
const port = page.standinsPort ?? Number(process.env.EXPO_PUBLIC_STANDINS_PORT ?? 4000);
const host = `${page.location?.hostname || 'localhost'}:${port}`;
const services = `http://${host}`;
// the machine's other host name simulates sites outside the platform
const outside = `http://${host.startsWith('localhost') ? '127.0.0.1' : 'localhost'}:${port}`;
/**
 * The fallback has the port that `npm start` tries first for the page.
 */
const pages = page.location?.origin ?? 'http://localhost:8081';

/**
 * One object serves all three environments, so a switch between them leads to the same services.
 */
const hosts: Hosts = {
  coreApi: services,
  feeds: `${services}/feeds`,
  images: `${services}/images`,
  webApp: pages,
  legacyWebApp: pages,
  messagingWeb: pages,
  liveWeb: pages,
  analytics: `${services}/analytics`,
  featureFlags: `${services}/flags`,
  publicSite: pages,
  gifs: `${services}/gifs/v2/`,
};

/**
 * The same id and secret are used in all three environments. They keep the forms that `example.ts`
 * names: a UUID and 64 digits.
 */
const clientId = '00000000-0000-4000-8000-000000000001';
const clientSecret = '0'.repeat(64);

/**
 * `platformDomains` holds the host with its port, because the port isn't the default one.
 * `outside` has the same port but the other host name, so it isn't on that list: the scripts and
 * the form below that use it count as foreign sites. In `values` the spread has to stay first, or
 * it would overwrite the entries that follow it.
 */
const settings: Settings = {
  hosts: { dev: hosts, stage: hosts, prod: hosts },
  platformDomains: [host],
  crashReportDsn: `http://${'0'.repeat(32)}@localhost:${port}/0000000`,
  developerAccessToken: '',
  sandbox: { guestToken: '', mediaPage: `${services}/feeds/api/v1/media-detail/my-shepherd` },
  legalName: 'Quenterra, Inc.',
  termsPage: `${pages}/terms`,
  privacyPage: `${pages}/privacy`,
  supportPage: `${pages}/support`,
  feedbackForm: `${outside}/forms/product-feedback/`,
  statusPage: `${pages}/status`,
  assetGivingPage: `${pages}/support/giving-assets`,
  recaptchaScript: `${services}/recaptcha/enterprise.js`,
  standardRecaptchaScript: `${services}/recaptcha/api.js`,
  paymentScript: `${outside}/payment-processor/stripe.js`,
  placesService: `${services}/places/v1`,
  placesScript: `${outside}/places/library.js`,
  staticMaps: `${services}/places/staticmap`,
  linkPreviewProxy: `${services}/link-previews`,
  stockCovers: [
    'kitchen-table',
    'songs-for-the-road',
    'good-ground',
    'open-doors',
    'still-waters',
    'the-long-way-home',
    'a-candle-in-the-window',
    'evening-prayer',
    'ordinary-saints',
    'sunday-gathering',
    'cover-dunes',
    'cover-valley',
  ],
  shortLinkHost: 'go.example.org',
  setupLinkHost: 'setup.example.org',
  labelFonts: '',
  facebookAppId: '000000000000000',
  featuredAppsKey: 'quenterra',
  values: {
    ...example.values,
    BUILD_ENV: 'dev',
    SENTRY_ENABLED: '', // off, unless a test sets it in `keldEnvironment`
    DEV_UNLEASH_CLIENT_KEY: 'standins',
    PROD_UNLEASH_CLIENT_KEY: 'standins',
    EUA_RECAPTCHA_SITE_KEY_TEST_FAIL_WEB: 'always-fails',
    ENCODED_TENOR_API_KEY: 'c3RhbmRpbnM=',
    GOOGLE_CAPTCHA_KEY_DEV: 'standins',
    GOOGLE_CAPTCHA_KEY_STAGE: 'standins',
    GOOGLE_CAPTCHA_KEY_PROD: 'standins',
    GOOGLE_MAPS_KEY: 'standins',
    GOOGLE_MAPS_KEY_DEV: 'standins',
    GUEST_TOKENS_SERVICE_CLIENT_ID_DEV: clientId,
    GUEST_TOKENS_SERVICE_CLIENT_ID_STAGE: clientId,
    GUEST_TOKENS_SERVICE_CLIENT_ID_PROD: clientId,
    GUEST_TOKENS_SERVICE_CLIENT_SECRET_DEV: clientSecret,
    GUEST_TOKENS_SERVICE_CLIENT_SECRET_STAGE: clientSecret,
    GUEST_TOKENS_SERVICE_CLIENT_SECRET_PROD: clientSecret,
    DEV_STRIPE_KEY: 'pk_test_standins',
    DEV_STRIPE_TEST_KEY: 'pk_test_standins',
    STAGE_STRIPE_KEY: 'pk_test_standins',
    STAGE_STRIPE_TEST_KEY: 'pk_test_standins',
    PROD_STRIPE_KEY: 'pk_test_standins',
    PROD_STRIPE_TEST_KEY: 'pk_test_standins',
  },
};

export default settings;
