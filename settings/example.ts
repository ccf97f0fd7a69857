import type { Hosts, Settings } from './Settings';

/**
 * The settings of one deployment. Copy this file, fill it in, and build with
 *   KELD_SETTINGS=settings/my-church.ts npm run build
 * Copies are ignored by git: keys are never committed.
 */

// The app can switch between three environments at run time, so a build contains all of them.
// No address ends in "/", except `gifs`.
const hosts: Hosts = {
  coreApi: 'https://api.example.org', // most services, each under its own path ("/media/v1", …)
  feeds: 'https://feeds.example.org', // block pages, lists and the app's setup document
  images: 'https://images.example.org', // images, resized on request
  webApp: 'https://web.example.org', // the web app: giving pages, media links
  legacyWebApp: 'https://old-web.example.org', // the previous version of the web app
  messagingWeb: 'https://messaging.example.org', // links to chats and events; a sign-in redirects here
  liveWeb: 'https://live.example.org', // live streams on the web
  analytics: 'https://analytics.example.org', // every environment uses the address of "prod"
  featureFlags: 'https://flags.example.org', // proxy of the feature-flag service; the same for "dev" and "stage"
  publicSite: 'https://www.example.org', // the platform's public website; in "prod" also the web app
  gifs: 'https://gifs.example.org/v2/', // GIF search
};

const settings: Settings = {
  hosts: { dev: hosts, stage: hosts, prod: hosts },

  // Hosts that may receive a user's token. Their subdomains may receive it, too.
  // Add the port if it isn't the default port, as in "example.org:8443".
  platformDomains: ['example.org'],

  // The DSN of the crash reporter: the address for reports, with the project's public key.
  crashReportDsn: 'https://00000000000000000000000000000000@crashes.example.org/0000000',

  // The developer menu starts roots as a signed-in user with this token. Keep it empty in releases.
  developerAccessToken: '',

  // For the sample pages in the developer menu: a guest token, and the address of a media page.
  sandbox: { guestToken: '', mediaPage: 'https://json.example.org/media-page.json' },

  legalName: 'Example, Inc.', // for the copyright notice under the platform's logo
  termsPage: 'https://www.example.org/terms', // terms of use, linked on the sign-in screen
  privacyPage: 'https://www.example.org/privacy',
  supportPage: 'https://support.example.org/', // technical support, linked in the account menu
  feedbackForm: 'https://forms.example.org/forms/product-feedback/', // linked in the chat's settings
  assetGivingPage: 'https://support.example.org/giving-assets', // how to give stock and cryptocurrency
  statusPage: 'https://status.example.org/', // whether the services work; linked where something fails

  // The reCAPTCHA scripts for browsers: Enterprise for the sign-in, standard for guests who give or
  // pay. Where google.com is blocked, use recaptcha.net instead.
  recaptchaScript: 'https://www.google.com/recaptcha/enterprise.js',
  standardRecaptchaScript: 'https://www.google.com/recaptcha/api.js',

  // The payment processor's script for browsers. Only its own host may serve it.
  paymentScript: 'https://js.stripe.com/endive/stripe.js',

  placesService: 'https://places.googleapis.com/v1', // search for an address; needs GOOGLE_MAPS_KEY
  placesScript: 'https://maps.googleapis.com/maps/api/js', // search for a town; needs GOOGLE_MAPS_KEY
  staticMaps: 'https://maps.googleapis.com/maps/api/staticmap', // pictures of maps; needs GOOGLE_MAPS_KEY

  // A proxy that reads web pages for the link previews in chats, because browsers may not read other
  // sites: it answers at "/get?url=…". It learns which links people share. Empty: no proxy.
  linkPreviewProxy: '',

  stockCovers: [], // ids of pictures that groups can choose as their cover

  // Host of the short links to sermons and series. "dev." or "stage." comes before it in "dev" and
  // "stage", and the app's custom path before that: https://grace.go.example.org/abcdefg
  shortLinkHost: 'go.example.org',

  // Host of the links that set up kiosks, which the dashboard shows as QR codes. With "dev." or
  // "stage." before it in "dev" and "stage": https://setup.example.org/link/check-in-setup?…
  setupLinkHost: 'setup.example.org',

  // Where the fonts of printed labels are: it has the folder "fonts/proxima-nova". Empty: labels have a
  // font of the device.
  labelFonts: '',

  facebookAppId: '000000000000000', // for sharing on Facebook

  // Key (in lower case) of the app whose search shows featured apps instead of its member apps.
  featuredAppsKey: '',

  values: {
    BUILD_ENV: 'prod', // the environment at the start: "dev", "stage" or "prod"

    SENTRY_ENABLED: 'false', // "true" switches crash reporting on
    SENTRY_DIST: '', // name of this build in crash reports; default: platform and environment

    GA_MEASUREMENT_ID: '', // web analytics

    DEV_RETURN_URL_ACCESS_TOKEN: '', // lets developers use return URLs in "dev"

    // Feature flags. Without a key, every flag is off.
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

    // Credentials for guest tokens. The app uses them to load public content while nobody is signed
    // in. The id is a UUID, the secret has 64 hexadecimal digits.
    GUEST_TOKENS_SERVICE_CLIENT_ID_DEV: '',
    GUEST_TOKENS_SERVICE_CLIENT_ID_STAGE: '',
    GUEST_TOKENS_SERVICE_CLIENT_ID_PROD: '',
    GUEST_TOKENS_SERVICE_CLIENT_SECRET_DEV: '',
    GUEST_TOKENS_SERVICE_CLIENT_SECRET_STAGE: '',
    GUEST_TOKENS_SERVICE_CLIENT_SECRET_PROD: '',

    // Publishable keys of the payment processor. Only PROD_STRIPE_KEY charges real money.
    DEV_STRIPE_KEY: '',
    DEV_STRIPE_TEST_KEY: '',
    STAGE_STRIPE_KEY: '',
    STAGE_STRIPE_TEST_KEY: '',
    PROD_STRIPE_KEY: '',
    PROD_STRIPE_TEST_KEY: '',

    ENCODED_TENOR_API_KEY: '', // key of the GIF search, encoded as Base64
  },
};

export default settings;
