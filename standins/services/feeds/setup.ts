/*
 * Answers the requests that the app makes at start-up with records from the fixtures. The v3 setup
 * response leads a client on to two other routes of this service, the prompts and the phone
 * countries. `{origin}` has no dollar sign, so it stays in the URLs as literal text and nothing
 * here fills it in.
 */
import type { App } from '../accounts.ts';
import type { Service } from '../http/service.ts';

/**
 * A prompt without `metadata` is fine: spreading undefined adds nothing.
 */
interface Prompt {
  name: string;
  metadata?: object;
}

/**
 * Shared by the URL in the constants and by the route key, so the two stay the same.
 */
const phoneCountries = '/feeds/api/v1/login-with-phone-supported-countries';

/** What the app loads when it starts: URLs of services, and prompts to show to the user. */
export const setup: Service = {
  token: 'optional',
  routes: {
    'GET /feeds/v3/setup/:appKey': ({ params, data }) => {
      // An unknown key ends here with the 404 of `find`, before any URL is built from it.
      const { id: appKey } = data.find<App>('apps', params.appKey);
      return {
        body: {
          constants: {
            prompts_url: `{origin}/feeds/api/v1/prompts/${appKey}`,
            login_with_phone_supported_countries_url: `{origin}${phoneCountries}`,
            app_store_url: `https://store.example/${appKey}`,
            notes_url: 'https://notes.example',
          },
        },
      };
    },
    /** The record for people who don't have the app yet. */
    'GET /feeds/api/v1/setup/:appKey': ({ params, data }) => {
      const { title, _embedded } = data.find<App>('apps', params.appKey);
      // The cast checks nothing: the record must have a `web-app` entry, or the destructuring
      // throws.
      const { custom_path } = _embedded['web-app'] as { custom_path: string };
      return { body: { is_live_on_google_and_apple: true, constants: { title, custom_path } } };
    },
    'GET /feeds/api/v1/prompts/:appKey': ({ params, data }) => ({
      body: {
        prompts: data.list<Prompt>('prompts').map(({ name, metadata }) => ({
          name,
          metadata: { ...(name === 'add_phone' && addPhoneUrls(params.appKey)), ...metadata },
        })),
      },
    }),
    [`GET ${phoneCountries}`]: ({ data }) => ({
      body: { login_with_phone_supported_countries: data.one('phone-countries') },
    }),
  },
};

/**
 * For NORTH1, `update_phone_url` ends in `/profile/NORTH1/user`. The caller spreads these URLs
 * first, so a fixture's own metadata with the same names wins.
 */
function addPhoneUrls(appKey: string) {
  const profile = `{origin}/feeds/api/v1/profile/${appKey}`;
  return {
    update_phone_url: `${profile}/user`,
    verify_code_url: `${profile}/phone-verification-code`,
  };
}
