import { getEnvironment } from '~/kit/environment';

import { type ReadOptions, readResource } from './readResource';

/** The layout of a printed label. */
export interface LabelTemplate {
  id?: string;
  /** HTML with placeholders in double braces. */
  body?: string;
}

export const DocumentsService = {
  GetTemplate: ({ id, ...options }: Omit<ReadOptions, 'includes'> & { id: string }) =>
    readResource<LabelTemplate>(
      { host: getEnvironment().documentsService, resource: 'templates', id },
      options,
    ),
};
