import type { App } from '../accounts.ts';
import type { Service } from '../http/service.ts';

/** What the app reads when it starts: addresses, and the prompts that are due. */
export const setup: Service = {
  token: 'optional',
  routes: {
    'GET /feeds/v3/setup/:appKey': ({ params, data }) => {
      const { id: appKey } = data.find<App>('apps', params.appKey);
      return {
        body: {
          constants: {
            prompts_url: `{origin}/feeds/api/v1/prompts/${appKey}`,
            login_with_phone_supported_countries_url: '{origin}/feeds/api/v1/phone-countries',
            app_store_url: `https://store.example/${appKey}`,
            notes_url: 'https://notes.example',
          },
        },
      };
    },
    'GET /feeds/api/v1/prompts/:appKey': ({ data }) => ({
      body: { prompts: data.list('prompts') },
    }),
    'GET /feeds/api/v1/phone-countries': ({ data }) => ({
      body: { login_with_phone_supported_countries: data.one('phone-countries') },
    }),
  },
};
