import { readRecord, type Service } from './http/service.ts';

/** Accepts analytics events. It doesn't store them: `GET /_control/requests` lists the requests. */
export const analytics: Service = {
  routes: {
    'POST /analytics/api/v1/:appKey/:kind': ({ body }) => {
      readRecord(body);
      return { status: 201 };
    },
  },
};
