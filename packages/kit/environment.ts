/*
 * Computes the URLs and keys that the app uses in each environment. Values come from the build's
 * settings, with the host app's values as a fallback. The entries of all three environments are
 * built once, while the module loads; `setEnvValue` only changes which of them `getEnvironment`
 * returns. What the host provides must therefore be in place before the first import.
 */
import settings from '#settings';

import type { BuildValueName, EnvironmentName, Hosts } from '../../settings/Settings';
import { hostPlatform } from './host';

/** Values from the host app, set before Keld starts. They replace empty values of the build. */
const runTimeValues = (globalThis as { keldEnvironment?: Partial<Record<BuildValueName, string>> })
  .keldEnvironment;

/**
 * An empty string counts as missing, which is why this uses `||` and not `??`. A value of the
 * build wins over one of the host, and if both are empty the result is undefined.
 */
export function getEnvValue(name: BuildValueName) {
  return settings.values[name] || runTimeValues?.[name] || undefined;
}

/**
 * Only the exact text "true" turns it on. It is read once, so later changes have no effect.
 */
export const isSentryEnabled = getEnvValue('SENTRY_ENABLED') === 'true';

/**
 * Undefined on other platforms, which makes the next two values false and undefined there.
 */
const location = hostPlatform === 'web' ? globalThis.location : undefined;

/**
 * Compares the name only, so the port doesn't matter. Other names for the same machine, such as an
 * IP address, don't count.
 */
export const IS_LOCALHOST = location?.hostname === 'localhost';

/**
 * The origin includes scheme and port, so links lead back to the server that delivered the page.
 */
const localOrigin = IS_LOCALHOST ? location?.origin : undefined;

/** The current environment. It can change, so don't copy it: read it each time. */
export let ENV = getEnvValue('BUILD_ENV') as EnvironmentName;

/**
 * The cast checks nothing: an unknown name is accepted, and `getEnvironment` then returns an empty
 * object. Importers see the new value because exports are live bindings, but constants computed
 * from `ENV` earlier keep the old one.
 */
export function setEnvValue(name: string) {
  ENV = name as EnvironmentName;
}

/**
 * For example "web-dev". It keeps the environment from the time of loading, even after
 * `setEnvValue`. Here `??` is enough because `getEnvValue` has already turned an empty string into
 * undefined.
 */
export const SENTRY_DIST_VALUE = getEnvValue('SENTRY_DIST') ?? `${hostPlatform}-${ENV}`;

/** The domains that may receive a user's token, including their subdomains. */
export const platformDomains = settings.platformDomains;

/**
 * Removes all slashes at the end, however many, so that callers can append a path that starts with
 * one.
 */
const baseAddress = (address: string) => address.replace(/\/+$/, '');

/**
 * The host must not end in a slash, because each path starts with one. The version is part of each
 * path and not the same for all: events use v2.
 */
const coreApiUrls = (host: string) => ({
  accountsService: `${host}/accounts/v1`,
  bibleService: `${host}/bible/v1`,
  builderService: `${host}/builder/v1`,
  chatService: `${host}/chat/v1`,
  checkInService: `${host}/check-in/v1`,
  documentsService: `${host}/documents/v1`,
  donationsService: `${host}/donations/v1`,
  euaService: `${host}/end-user-auth/v1`,
  eventsService: `${host}/events/v2`,
  formsService: `${host}/forms/v1`,
  groupsHost: `${host}/groups/v1`,
  imageService: `${host}/files/v1`,
  integrationsService: `${host}/integrations/v1`,
  liveService: `${host}/live/v1`,
  locationService: `${host}/locations/v1`,
  mediaPersonalizationService: `${host}/media-personalization/v1`,
  mediaService: `${host}/media/v1`,
  notificationsService: `${host}/notifications/v1`,
  paymentsService: `${host}/payments/v1`,
  peopleService: `${host}/people/v1`,
  pledgesService: `${host}/pledges/v1`,
  searchHost: `${host}/search/v1`,
  tagHost: `${host}/tags/v1`,
  tokensServiceHost: `${host}/tokens/v1`,
  walletBranding: `${host}/wallet/v1`,
  zedozProxyService: `${host}/zedoz-proxy/v1`,
});

/** URLs and keys that are built in the same way for every environment. */
const commonEntries = (hosts: Hosts) => ({
  ...coreApiUrls(hosts.coreApi),
  host: baseAddress(hosts.messagingWeb),
  liveChatHost: baseAddress(hosts.liveWeb),
  // all environments send their analytics to production
  analyticsService: `${settings.hosts.prod.analytics}/api/v1`,
  feedsHost: hosts.feeds,
  feedsService: `${hosts.feeds}/api/v1`,
  feedsSetupTemplateUrl: `${hosts.feeds}/v3/setup/{app_key}`,
  imagesHost: hosts.images,
  tenorBaseUrl: hosts.gifs,
  unleashService: `${hosts.featureFlags}/proxy`,
  encodedTenorApiKey: getEnvValue('ENCODED_TENOR_API_KEY'),
  euaRecaptchaSiteKeyTestFailWeb: getEnvValue('EUA_RECAPTCHA_SITE_KEY_TEST_FAIL_WEB'),
  euaRecaptchaSiteKeyTestSuccessWeb: getEnvValue('EUA_RECAPTCHA_SITE_KEY_TEST_SUCCESS_WEB'),
  euaRecaptchaSiteKeyTestSuccessAndroid: getEnvValue('EUA_RECAPTCHA_SITE_KEY_TEST_SUCCESS_ANDROID'),
  euaRecaptchaSiteKeyTestSuccessIos: getEnvValue('EUA_RECAPTCHA_SITE_KEY_TEST_SUCCESS_IOS'),
  gaMeasurementId: getEnvValue('GA_MEASUREMENT_ID'),
  googleMapsKey: getEnvValue('GOOGLE_MAPS_KEY'),
  googleMapsKeyDev: getEnvValue('GOOGLE_MAPS_KEY_DEV'),
});

/** Keys that differ between environments. */
const keysOf = (name: 'DEV' | 'STAGE' | 'PROD') => ({
  euaRecaptchaSiteKey: getEnvValue(`EUA_RECAPTCHA_SITE_KEY_${name}`),
  googleCaptchaKey: getEnvValue(`GOOGLE_CAPTCHA_KEY_${name}`),
  stripeKey: getEnvValue(`${name}_STRIPE_KEY`),
  stripeTestKey: getEnvValue(`${name}_STRIPE_TEST_KEY`),
  tokensServiceClientId: getEnvValue(`GUEST_TOKENS_SERVICE_CLIENT_ID_${name}`),
  tokensServiceClientSecret: getEnvValue(`GUEST_TOKENS_SERVICE_CLIENT_SECRET_${name}`),
  unleashClientKey: getEnvValue(
    name === 'PROD' ? 'PROD_UNLEASH_CLIENT_KEY' : 'DEV_UNLEASH_CLIENT_KEY',
  ),
});

const { dev, stage, prod } = settings.hosts;

/**
 * `localOrigin` is undefined except on localhost, where it replaces both web hosts in "dev", only
 * `newGivingHost` in "stage", and nothing in "prod".
 */
const environments = {
  dev: {
    ...commonEntries(dev),
    ...keysOf('DEV'),
    legacyWebAppHost: dev.legacyWebApp,
    newGivingHost: localOrigin ?? dev.webApp,
    returnUrlToken: getEnvValue('DEV_RETURN_URL_ACCESS_TOKEN'),
    webAppHost: localOrigin ?? dev.webApp,
  },
  stage: {
    ...commonEntries(stage),
    ...keysOf('STAGE'),
    legacyWebAppHost: stage.legacyWebApp,
    newGivingHost: localOrigin ?? stage.webApp,
    returnUrlToken: undefined,
    webAppHost: stage.webApp,
  },
  prod: {
    ...commonEntries(prod),
    ...keysOf('PROD'),
    legacyWebAppHost: prod.publicSite,
    newGivingHost: prod.publicSite,
    returnUrlToken: undefined,
    webAppHost: prod.publicSite,
  },
};

/**
 * A union of the three shapes, so all code that reads an entry must accept its type in each
 * environment.
 */
export type Environment = (typeof environments)[EnvironmentName];

/** The URLs and keys of the current environment. Call it for each request: `ENV` can change. */
export function getEnvironment() {
  // The fallback covers an unknown or missing `ENV`: reading an entry then gives undefined instead
  // of throwing. Otherwise callers share one object per environment, so they must not change it.
  return environments[ENV] ?? ({} as Environment);
}
