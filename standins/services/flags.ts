import type { Service } from './http/service.ts';

/** The feature-flag service. `fixtures/flags.json` lists the flags. */
export const flags: Service = {
  routes: {
    'GET /flags/proxy': ({ data }) => ({
      body: {
        toggles: Object.entries(data.one<Record<string, boolean>>('flags')).map(
          ([name, enabled]) => ({
            name,
            enabled,
            variant: { name: 'disabled', enabled: false },
            impressionData: false,
          }),
        ),
      },
    }),
    'POST /flags/proxy/client/metrics': () => ({ status: 202 }),
  },
};
