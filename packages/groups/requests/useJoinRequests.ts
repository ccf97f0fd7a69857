import { useUserLoad } from '~/auth/useUserLoad';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useShellContext } from '~/kit/ShellContext';

import type { EndUserProfile, JoinRequest } from '../groupRecords';
import { GroupsService } from '../services/GroupsService';

/** A request with everything that its row needs. */
export interface ShownRequest {
  id: string;
  createdAt: string;
  groupName: string;
  person: EndUserProfile;
}

function toShownRequest({ id, created_at, _embedded }: JoinRequest): ShownRequest | [] {
  const person = _embedded?.['requesting-user']?._embedded?.profiles?.[0];
  const groupName = _embedded?.group?.name;
  return person && groupName ? { id, createdAt: created_at, groupName, person } : [];
}

/**
 * The open requests to join a group that the user manages, the newest first. The service sends only
 * the first page, so `total` can be higher than the number of requests. After an answer, call
 * `invalidate('join-requests')`.
 */
export function useJoinRequests() {
  const { appKey } = useShellContext().app;
  return useUserLoad(['join-requests', appKey], async (read, appKey) => {
    const body = jsonOf(await GroupsService.GetJoinRequests({ appKey, ...read }));
    const requests = (body._embedded?.['join-requests'] ?? []).flatMap(toShownRequest);
    return { requests, total: Math.max(body.total ?? 0, requests.length) };
  });
}
