/*
 * Sends the answer to a request through `useWrite`, with the status itself as the name of the
 * running write, and then has the loads under `assignmentLoads` invalidated.
 */
import { useTranslation } from 'react-i18next';

import { useWrite } from '~/auth/useWrite';
import { AssignmentsService } from '~/service/AssignmentsService';

import { type Answer, STATUS_CONFIRMED, STATUS_DENIED } from './assignmentRows';

/** The name of all loads of assignments, also that of the home page. */
export const assignmentLoads = 'assignments';

/** Accepts or declines a request to serve. */
export function useAnswer() {
  const { t } = useTranslation('schedule');
  const { running, write } = useWrite<Answer>();

  // A reason goes along just with a decline: `answer('7', 'confirmed', 'ill')` sends an empty one.
  // `onDone` is optional, and the command of the start does without it.
  const answer = (id: string, status: Answer, reason: string, onDone?: () => void) =>
    write(status, {
      send: token =>
        AssignmentsService.updateConfirmationStatus({
          id,
          body: {
            confirmation_status: status,
            confirmation_reason: status === STATUS_DENIED ? reason : '',
          },
          token,
        }),
      invalidates: [assignmentLoads],
      message: t(
        status === STATUS_CONFIRMED ? 'volunteerRequestAccepted' : 'volunteerRequestDeclined',
      ),
      onDone,
    });
  return { isAnswering: Boolean(running), answer };
}
