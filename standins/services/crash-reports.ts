import type { Service } from './http/service.ts';

/** Takes crash reports. The control door's log shows them, each as lines of JSON. */
export const crashReports: Service = {
  routes: { 'POST /api/:project/envelope/': () => ({ body: {} }) },
};
