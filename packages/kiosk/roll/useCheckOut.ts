import { useTranslation } from 'react-i18next';

import { getFullName } from '~/checkIn/households';
import { dateFormatRange } from '~/kit/dates/range';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { useShellContext } from '~/kit/ShellContext';
import { type CheckIn, CheckInService } from '~/service/CheckInService';
import { isSaved } from '~/service/ServiceResponse';

import { useKioskWrite } from '../useKioskWrite';
import { findLatest } from './findLatest';

/** The loads that show who is where. */
const attendance = [
  ...['roll', 'family-check-ins', 'household'],
  ...['open-sessions', 'nearby-events', 'recent-event'],
];

interface Person {
  name: string;
  latest: CheckIn;
}

const isPresent = ({ latest }: Person) => latest.action_type === 'check-in';

/** Checks people out. After a failure the roll shows whether it has worked all the same. */
export function useCheckOut(onEnd: () => void) {
  const { t } = useTranslation('check-in');
  const { appKey, orgKey } = useShellContext().app;
  const { showSnackbar } = useSnackbarContext();
  const { running, write } = useKioskWrite<'checking-out'>();

  /** Says who has left now, and when the others did. */
  function describe(people: Person[]) {
    const names = people.filter(isPresent).map(({ name }) => name);
    const now = names.length ? [t('textProfileCheckedOut', { name: names.join(', ') })] : [];
    const earlier = people.flatMap(person => {
      if (isPresent(person)) return [];
      const time = dateFormatRange({ startDate: person.latest.created_at, timeOnly: true });
      return `${person.name}: ${t('textCheckedOutAt', { time })}`;
    });
    return [...now, ...earlier].join('\n');
  }

  const checkOut = (checkIns: CheckIn[]) =>
    write('checking-out', {
      async send(token) {
        const people = await Promise.all(
          checkIns.map(async checkIn => ({
            name: getFullName(checkIn._embedded?.['profile-snapshot'] ?? {}),
            latest: await findLatest(checkIn, { token, orgKey }),
          })),
        );
        const present = people.filter(isPresent);
        const response = present.length
          ? await CheckInService.CreateCheckOuts({
              token,
              data: present.map(({ latest }) => ({
                app_key: appKey,
                action_type: 'check-out',
                _embedded: latest._embedded,
              })),
            })
          : { ok: true, status: 200 };
        if (isSaved(response)) showSnackbar(describe(people));
        else onEnd();
        return response;
      },
      invalidates: attendance,
      explain: () => t('textErrorOccurred'),
      onDone: onEnd,
    });

  return { isCheckingOut: Boolean(running), checkOut };
}
