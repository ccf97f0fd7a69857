import type { Service } from '../http/service.ts';

/** The documents service. It has only the layouts of the labels that kiosks print. */
export const labelTemplates: Service = {
  token: 'required',
  routes: {
    'GET /documents/v1/templates/:id': ({ data, params }) => ({
      body: data.find('label-templates', params.id),
    }),
  },
};
