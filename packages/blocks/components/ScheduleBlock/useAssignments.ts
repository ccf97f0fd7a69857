import { useState } from 'react';

import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { type Assignment, AssignmentsService } from '~/service/AssignmentsService';

import { useReloadWithPage } from '../../page/useReloadWithPage';

const hasEvent = (assignment?: Assignment) => Boolean(assignment?._embedded?.['zedoz-event']);

/** Loads the assignments that the signed-in user hasn't declined. */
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
        .filter(hasEvent)
        .filter(({ confirmation_status }) => confirmation_status !== 'denied');
    },
    { storedFirst: true },
  );
  useReloadWithPage(load.reload);

  // a stored empty list doesn't prove that there are no assignments now
  const [isUpToDate, setUpToDate] = useState(false);
  if (!isUpToDate && load.status === 'ready' && !load.isLoading && !load.failure) setUpToDate(true);
  const isOldEmptyList = !isUpToDate && load.data?.length === 0;
  const { status, data } = load;
  return isOldEmptyList ? { status: load.isLoading ? 'loading' : 'failed' } : { status, data };
}
