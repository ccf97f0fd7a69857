import { useTranslation } from 'react-i18next';

import { getFullName } from '~/checkIn/households';
import { dateFormatRange } from '~/kit/dates/range';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { useShellContext } from '~/kit/ShellContext';
import { isSaved, type ServiceResponse } from '~/service/ServiceResponse';

import type { Attendee } from '../attendance/attendees';
import { endCheckIns } from '../attendance/endCheckIns';
import { useKioskWrite } from '../useKioskWrite';
import { findPresent, type Found } from './findPresent';

/** The loads that show who is where. */
const attendance = [
  ...['roll', 'family-check-ins', 'household'],
  ...['open-sessions', 'nearby-events', 'recent-event'],
];

/** Checks people out of all rooms. After a failure the roll shows whether it has worked all the same. */
export function useCheckOut(onEnd: () => void) {
  const { t } = useTranslation('check-in');
  const { appKey, orgKey } = useShellContext().app;
  const { showSnackbar } = useSnackbarContext();
  const { running, write } = useKioskWrite<'checking-out'>();

  /** Says who has left now, and when the others did. */
  function describe(people: (Found & { name: string })[]) {
    const names = people.filter(({ attendee }) => attendee).map(({ name }) => name);
    const now = names.length ? [t('textProfileCheckedOut', { name: names.join(', ') })] : [];
    const earlier = people.flatMap(({ name, attendee, leftAt }) => {
      if (attendee) return [];
      const time = dateFormatRange({ startDate: leftAt, timeOnly: true });
      return `${name}: ${t('textCheckedOutAt', { time })}`;
    });
    return [...now, ...earlier].join('\n');
  }

  /** Each request ends the newest check-in of each person. */
  async function endAll(token: string, people: Attendee[]): Promise<ServiceResponse> {
    for (let count = 1; ; count++) {
      const next = people.flatMap(({ checkIns }) => checkIns.at(-count) ?? []);
      if (!next.length) return { ok: true, status: 200 };
      const response = await endCheckIns(token, appKey, next);
      if (!isSaved(response)) return response;
    }
  }

  /** With `onOtherRoom`, nobody is checked out who is also in a room that this tablet didn't know. */
  function checkOut(chosen: Attendee[], onOtherRoom?: () => void) {
    let isElsewhere = false;
    return write('checking-out', {
      async send(token) {
        const people = await Promise.all(
          chosen.map(async attendee => ({
            name: getFullName(attendee._embedded?.['profile-snapshot'] ?? {}),
            ...(await findPresent(attendee, { token, orgKey })),
          })),
        );
        isElsewhere = people.some(person => person.isElsewhere);
        if (isElsewhere && onOtherRoom) return { status: 200 };
        const response = await endAll(
          token,
          people.flatMap(({ attendee }) => attendee ?? []),
        );
        if (isSaved(response)) showSnackbar(describe(people));
        else onEnd();
        return response;
      },
      invalidates: attendance,
      explain: () => t('textErrorOccurred'),
      onDone: () => (isElsewhere && onOtherRoom ? onOtherRoom() : onEnd()),
    });
  }

  return { isCheckingOut: Boolean(running), checkOut };
}
