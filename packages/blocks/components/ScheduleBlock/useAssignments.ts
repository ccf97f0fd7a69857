import { useEffect, useEffectEvent } from 'react';

import { useLoad } from '~/kit/hooks/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { useOnReturn } from '~/media/useOnReturn';
import { type Assignment, AssignmentsService } from '~/service/AssignmentsService';

import { useBlockPageContext } from '../../page/BlockPageContext';

/** Without its event there is nothing to show of an assignment. */
const isWhole = (assignment?: Assignment) => Boolean(assignment?._embedded?.['zedoz-event']);

/** The signed-in user's assignments, in the order of the service. */
export function useAssignments() {
  const token = useShellContext().tokens.user?.replace(/^Bearer /, '');
  const load = useLoad(
    token && 'assignments',
    async read => {
      const { ok, status, body } = await AssignmentsService.getAll({
        token: token!,
        includes: ['zedoz-event'],
        ...read,
      });
      // a network that wants people to sign in answers with its own page
      if (ok === false || !body || typeof body !== 'object') return { ok: false, status };
      const list = body._embedded?.assignments;
      return { ok, body: Array.isArray(list) ? list.filter(isWhole) : [] };
    },
    { storedFirst: true },
  );
  useOnReturn(load.reload);

  const { isBlockPageRefreshing } = useBlockPageContext();
  const reload = useEffectEvent(load.reload);
  useEffect(() => {
    if (isBlockPageRefreshing) reload();
  }, [isBlockPageRefreshing]);

  return load;
}
