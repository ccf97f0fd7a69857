import { useState } from 'react';

import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { type Assignment, AssignmentsService } from '~/service/AssignmentsService';

import { useReloadWithPage } from '../../page/useReloadWithPage';

/** Without its event there is nothing to show of an assignment. */
const isWhole = (assignment?: Assignment) => Boolean(assignment?._embedded?.['zedoz-event']);

/** What the signed-in user has not declined, in the order of the service. */
export function useAssignments() {
  const { user: token } = useShellContext().tokens;
  const load = useLoad(
    token && ['assignments'],
    async read => {
      const includes = ['zedoz-event'];
      const body = bodyOf(await AssignmentsService.getAll({ token, includes, ...read }));
      // a public network may answer with its own sign-in page
      if (!body || typeof body !== 'object') return undefined;
      const listed = body._embedded?.assignments;
      return (Array.isArray(listed) ? listed : [])
        .filter(isWhole)
        .filter(({ confirmation_status }) => confirmation_status !== 'denied');
    },
    { storedFirst: true },
  );
  useReloadWithPage(load.reload);

  // an old copy without assignments doesn't prove that there are none now
  const [isRenewed, setRenewed] = useState(false);
  if (!isRenewed && load.status === 'ready' && !load.isLoading && !load.failure) setRenewed(true);
  const isOldNone = !isRenewed && load.data?.length === 0;
  const { status, data } = load;
  return isOldNone ? { status: load.isLoading ? 'loading' : 'failed' } : { status, data };
}
