import type { ShellData } from '~/kit/ShellData';
import type { PlaceDetails } from '~/service/PlacesService';
import { handleError, type ServiceResponse } from '~/service/ServiceResponse';

import { type Group, type GroupLocation, isManager } from './groupRecords';
import { GroupsService } from './services/GroupsService';
import { toGroupAddress } from './toGroupAddress';

interface NewLocation extends Pick<ShellData, 'app' | 'user'> {
  token: string;
  group: Group;
  title: string;
  place: PlaceDetails;
  /** The group always meets there. Otherwise the place is for a single event. */
  isOfGroup?: boolean;
}

/** Creates a meeting place and its address, which is a record of its own. */
export async function createLocation({
  token,
  group,
  title,
  place,
  isOfGroup,
  app,
  user,
}: NewLocation): Promise<ServiceResponse<GroupLocation>> {
  const membership = group._embedded?.['group-members']?.find(
    member => isManager(member) && member._embedded?.['end-user']?.id === user?.id,
  );
  if (!membership) return handleError({});
  const address = await GroupsService.CreateGroupAddress({
    token,
    body: {
      app_key: app.appKey,
      ...toGroupAddress(place),
      _embedded: { manager: { id: membership.id } },
    },
  });
  if (!address.body?.id) return handleError({});
  return GroupsService.CreateGroupLocation({
    token,
    body: {
      app_key: app.appKey,
      title,
      subtitle: place.formatted_address,
      type: ['group'],
      _embedded: {
        ...(isOfGroup && { group: { id: group.id } }),
        address: { id: address.body.id },
      },
    },
  });
}
