import type { Service } from './http/service.ts';

/** Accepts crash reports. Tests find them in the request log. */
export const crashReports: Service = {
  routes: { 'POST /api/:project/envelope/': () => ({ body: {} }) },
};
