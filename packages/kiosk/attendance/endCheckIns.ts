import { type CheckIn, CheckInService } from '~/service/CheckInService';

/** Checks people out. For each person the service ends the newest check-in. */
export const endCheckIns = (token: string, appKey: string, checkIns: CheckIn[]) =>
  CheckInService.CreateCheckOuts({
    token,
    data: checkIns.map(({ _embedded }) => ({
      app_key: appKey,
      action_type: 'check-out',
      _embedded,
    })),
  });
