import { getEnvironment } from '~/kit/environment';
import { buildUrl } from '~/service/buildUrl';

/** The URL of a group, with what its page shows. */
export const groupUrl = (id: string) =>
  buildUrl({
    host: getEnvironment().groupsHost,
    resource: 'group',
    id,
    includes: ['type', 'group-members.end-user'],
    fields: [['groups', 'member_count']],
  });
