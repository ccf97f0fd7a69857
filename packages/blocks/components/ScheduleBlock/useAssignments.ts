import { useLoad } from '~/kit/hooks/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { type Assignment, AssignmentsService } from '~/service/AssignmentsService';

import { useReloadWithPage } from '../../page/useReloadWithPage';

/** Without its event there is nothing to show of an assignment. */
const isWhole = (assignment?: Assignment) => Boolean(assignment?._embedded?.['zedoz-event']);

/** What the signed-in user has not declined, in the order of the service. */
export function useAssignments() {
  const token = useShellContext().tokens.user?.replace(/^Bearer /, '');
  const load = useLoad(
    token && 'assignments',
    async ({ getFromCache, signal }) => {
      const { ok, status, body } = await AssignmentsService.getAll({
        token: token!,
        includes: ['zedoz-event'],
        getFromCache,
        signal,
      });
      // a network that wants people to sign in answers with a page of its own
      if (ok === false || !body || typeof body !== 'object') return { ok: false, status };
      const listed = body._embedded?.assignments;
      const accepted = (Array.isArray(listed) ? listed : [])
        .filter(isWhole)
        .filter(({ confirmation_status }) => confirmation_status !== 'denied');
      // who was free at the last visit may not be free any more
      if (getFromCache && !accepted.length) return { ok: false };
      return { ok: true, body: accepted };
    },
    { storedFirst: true },
  );
  useReloadWithPage(load.reload);
  return load;
}
