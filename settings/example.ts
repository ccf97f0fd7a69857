import type { Hosts, Settings } from './Settings';

/**
 * The settings of one deployment. Copy this file, fill it in, and build with
 *   KELD_SETTINGS=settings/my-church.ts npm run build
 * Copies are ignored by git: keys are never committed.
 */

// The process can switch between three environments while it runs, so a build holds all of them.
// No address ends in "/".
const hosts: Hosts = {
  coreApi: 'https://api.example.org', // most services, each under a path of its own ("/media/v1", …)
  feeds: 'https://feeds.example.org', // pages that the server composes, lists, the app set-up document
  images: 'https://images.example.org', // pictures in the size that is asked for
  webApp: 'https://web.example.org', // the web app: giving pages, media links
  legacyWebApp: 'https://old-web.example.org', // the former web app
  messagingWeb: 'https://messaging.example.org', // return address of a sign-in, links to chats and events
  liveWeb: 'https://live.example.org', // live streams on the web
  analytics: 'https://analytics.example.org', // the same in all three environments
  featureFlags: 'https://flags.example.org', // proxy of the feature-flag service; "dev" and "stage" share one
  publicSite: 'https://www.example.org', // the platform's main site; takes the web app's place in "prod"
  gifs: 'https://gifs.example.org/v2/', // GIF search; the one address that ends in "/"
};

const settings: Settings = {
  hosts: { dev: hosts, stage: hosts, prod: hosts },

  // Hosts that may receive a user's token, each with its subdomains.
  // A host on another port than its scheme's own is named with that port.
  platformDomains: ['example.org'],

  // Address to which crash reports go. It holds the project's public key.
  crashReportDsn: 'https://00000000000000000000000000000000@crashes.example.org/0000000',

  // Token with which the developer menu starts signed-in roots. Leave it empty in a release.
  developerAccessToken: '',

  // What the sandbox of block pages needs: a guest token for its pages, and the address of a media page.
  sandbox: { guestToken: '', mediaPage: 'https://json.example.org/media-page.json' },

  legalName: 'Example, Inc.', // stands behind "©" and the year under the platform's logo
  termsPage: 'https://www.example.org/terms', // terms of use, linked where people sign in
  privacyPage: 'https://www.example.org/privacy',
  supportPage: 'https://support.example.org/', // technical support, linked in the account menu

  // Script that tells people from robots in browsers. Where google.com can't be reached, recaptcha.net has it too.
  recaptchaScript: 'https://www.google.com/recaptcha/enterprise.js',

  // The app, by its key in lower case, whose search shows featured apps instead of its member apps.
  featuredAppsKey: '',

  values: {
    BUILD_ENV: 'prod', // the environment the process starts in: "dev", "stage" or "prod"

    SENTRY_ENABLED: 'false', // "true" switches crash reporting on
    SENTRY_DIST: '', // names this variant of the build in crash reports; empty: platform and environment

    GA_MEASUREMENT_ID: '', // web analytics

    DEV_RETURN_URL_ACCESS_TOKEN: '', // lets developers use return addresses in "dev"

    // Feature flags. Without a key there is no client, and every flag is off.
    DEV_UNLEASH_CLIENT_KEY: '', // "dev" and "stage"
    PROD_UNLEASH_CLIENT_KEY: '',

    // reCAPTCHA site keys for sign-in; the test keys always fail or always pass
    EUA_RECAPTCHA_SITE_KEY_DEV: '',
    EUA_RECAPTCHA_SITE_KEY_STAGE: '',
    EUA_RECAPTCHA_SITE_KEY_PROD: '',
    EUA_RECAPTCHA_SITE_KEY_TEST_FAIL_WEB: '',
    EUA_RECAPTCHA_SITE_KEY_TEST_SUCCESS_WEB: '',
    EUA_RECAPTCHA_SITE_KEY_TEST_SUCCESS_ANDROID: '',
    EUA_RECAPTCHA_SITE_KEY_TEST_SUCCESS_IOS: '',

    // reCAPTCHA site keys for guests who give or pay
    GOOGLE_CAPTCHA_KEY_DEV: '',
    GOOGLE_CAPTCHA_KEY_STAGE: '',
    GOOGLE_CAPTCHA_KEY_PROD: '',

    GOOGLE_MAPS_KEY: '', // maps and places
    GOOGLE_MAPS_KEY_DEV: '', // the same in developer mode

    // Credentials with which the app itself reads public content (a UUID and 64 hexadecimal digits)
    GUEST_TOKENS_SERVICE_CLIENT_ID_DEV: '',
    GUEST_TOKENS_SERVICE_CLIENT_ID_STAGE: '',
    GUEST_TOKENS_SERVICE_CLIENT_ID_PROD: '',
    GUEST_TOKENS_SERVICE_CLIENT_SECRET_DEV: '',
    GUEST_TOKENS_SERVICE_CLIENT_SECRET_STAGE: '',
    GUEST_TOKENS_SERVICE_CLIENT_SECRET_PROD: '',

    // Publishable keys of the payment processor. Only PROD_STRIPE_KEY moves real money.
    DEV_STRIPE_KEY: '',
    DEV_STRIPE_TEST_KEY: '',
    STAGE_STRIPE_KEY: '',
    STAGE_STRIPE_TEST_KEY: '',
    PROD_STRIPE_KEY: '',
    PROD_STRIPE_TEST_KEY: '',

    ENCODED_TENOR_API_KEY: '', // key of the GIF search, as Base64 text
  },
};

export default settings;
