import settings from '#settings';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';

import { phoneApp } from '../address';

export const feedsUrl = `${settings.hosts.dev.feeds}/api/v1`;

/** The church app that the shell shows, and whose tokens it keeps. */
export const app = {
  rootKey: phoneApp,
  activeKey: phoneApp,
  refreshToken: '',
  accessTokens: {} as Record<string, string>,
};

/** The launch properties that every root receives. */
export const launchProps = () => ({
  appKey: app.activeKey,
  rootAppKey: app.rootKey,
  accessToken: app.accessTokens[QUENTERRA_AUTH_PROVIDER_ID],
  loginWithPhoneSupportedCountriesUrl: `${feedsUrl}/login-with-phone-supported-countries`,
  captchaConfig: { end_user_auth: { site_key: 'stand-in' } },
});
