import { useTranslation } from 'react-i18next';

import { getFullName } from '~/checkIn/people/households';
import { useKioskWrite } from '~/checkIn/useKioskWrite';
import { dateFormatRange } from '~/kit/dates/range';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { useShellContext } from '~/kit/ShellContext';
import { type CheckIn, CheckInService } from '~/service/CheckInService';
import { isSaved } from '~/service/ServiceResponse';

import { findPresent } from './findPresent';

/** The loads that show who is where. */
const attendance = [
  ...['roll', 'family-check-ins', 'household'],
  ...['open-sessions', 'nearby-events', 'recent-event'],
];

const nameOf = ({ _embedded }: CheckIn) => getFullName(_embedded?.['profile-snapshot'] ?? {});

/** Checks people out. After a failure the roll shows whether it has worked all the same. */
export function useCheckOut(onEnd: () => void) {
  const { t } = useTranslation('check-in');
  const { appKey } = useShellContext().app;
  const { showSnackbar } = useSnackbarContext();
  const { running, write } = useKioskWrite<'checking-out'>();

  function describe(present: CheckIn[], left: CheckIn[]) {
    const name = present.map(nameOf).join(', ');
    const earlier = left.map(checkOut => {
      const time = dateFormatRange({ startDate: checkOut.created_at, timeOnly: true });
      return `${nameOf(checkOut)}: ${t('textCheckedOutAt', { time })}`;
    });
    return [...(name ? [t('textProfileCheckedOut', { name })] : []), ...earlier].join('\n');
  }

  const checkOut = (checkIns: CheckIn[]) =>
    write('checking-out', {
      async send(token) {
        const { present, left } = await findPresent(token, checkIns);
        const response = present.length
          ? await CheckInService.CreateCheckOuts({
              token,
              data: present.map(({ _embedded }) => ({
                app_key: appKey,
                action_type: 'check-out',
                _embedded,
              })),
            })
          : { ok: true, status: 200 };
        if (isSaved(response)) showSnackbar(describe(present, left));
        else onEnd();
        return response;
      },
      invalidates: attendance,
      explain: () => t('textErrorOccurred'),
      onDone: onEnd,
    });

  return { isCheckingOut: Boolean(running), checkOut };
}
