import { useTranslation } from 'react-i18next';

import { getFullName } from '~/checkIn/people/households';
import { useKioskWrite } from '~/checkIn/useKioskWrite';
import { useShellContext } from '~/kit/ShellContext';
import { type CheckIn, CheckInService } from '~/service/CheckInService';
import { isSaved } from '~/service/ServiceResponse';

/** The loads that show who is where. */
const attendance = [
  ...['roll', 'family-check-ins', 'household'],
  ...['open-sessions', 'nearby-events', 'recent-event'],
];

/** Checks people out. After a failure the roll shows whether it has worked all the same. */
export function useCheckOut(onEnd: () => void) {
  const { t } = useTranslation('check-in');
  const { appKey } = useShellContext().app;
  const { running, write } = useKioskWrite<'checking-out'>();

  const checkOut = (checkIns: CheckIn[]) =>
    write('checking-out', {
      async send(token) {
        const response = await CheckInService.CreateCheckOuts({
          token,
          data: checkIns.map(({ _embedded }) => ({
            app_key: appKey,
            action_type: 'check-out',
            _embedded,
          })),
        });
        if (!isSaved(response)) onEnd();
        return response;
      },
      invalidates: attendance,
      message: t('textProfileCheckedOut', {
        name: checkIns
          .map(({ _embedded }) => getFullName(_embedded?.['profile-snapshot'] ?? {}))
          .join(', '),
      }),
      explain: () => t('textErrorOccurred'),
      onDone: onEnd,
    });

  return { isCheckingOut: Boolean(running), checkOut };
}
