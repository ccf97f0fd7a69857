import type { ShellData } from '~/kit/ShellData';
import { handleError, type ServiceResponse } from '~/service/ServiceResponse';

import { findManager, type Group, type GroupAddress, type GroupLocation } from './groupRecords';
import { GroupsService } from './services/GroupsService';

interface NewLocation extends Pick<ShellData, 'app' | 'user'> {
  token: string;
  group: Group;
  title: string;
  /** The address in one line. */
  subtitle: string;
  address: Partial<GroupAddress>;
  /** The group always meets there. Otherwise the place is for a single event. */
  isOfGroup?: boolean;
}

/** Creates a meeting place and its address, which is a record of its own. */
export async function createLocation({
  token,
  group,
  title,
  subtitle,
  address: { id: _, ...address }, // it may be a copy
  isOfGroup,
  app,
  user,
}: NewLocation): Promise<ServiceResponse<GroupLocation>> {
  const membership = findManager(group, user?.id);
  if (!membership) return handleError({});
  const created = await GroupsService.CreateGroupAddress({
    token,
    body: {
      ...address,
      app_key: app.appKey,
      _embedded: { manager: { id: membership.id } },
    },
  });
  if (!created.body?.id) return handleError({});
  return GroupsService.CreateGroupLocation({
    token,
    body: {
      app_key: app.appKey,
      title,
      subtitle,
      type: ['group'],
      _embedded: {
        ...(isOfGroup && { group: { id: group.id } }),
        address: { id: created.body.id },
      },
    },
  });
}
