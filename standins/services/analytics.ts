import { readRecord, type Service } from './http/service.ts';

/** Takes records of what people see and play. The control door's log shows them. */
export const analytics: Service = {
  routes: {
    'POST /analytics/api/v1/:appKey/:kind': ({ body }) => {
      readRecord(body);
      return { status: 201 };
    },
  },
};
