import { useUserToken } from '~/auth/useUserToken';
import { getDateRangeParts } from '~/kit/dates/range';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { type Unavailability, UnavailabilitiesService } from '~/service/UnavailabilitiesService';

export const periodLoads = 'unavailabilities';

/** The periods in which the signed-in user can't serve. */
export function usePeriods() {
  const getToken = useUserToken();
  return useLoad([periodLoads], async ({ signal }): Promise<Unavailability[]> => {
    const token = await getToken();
    const body = bodyOf(await UnavailabilitiesService.GetAll({ token, signal }));
    // a public network may answer with its own sign-in page
    if (!body || typeof body !== 'object') throw new Error('The response has no periods');
    return body._embedded?.unavailabilities ?? [];
  });
}

/** The days of a period, such as "Mon, Feb 1 – Wed, Feb 3". */
export const formatPeriod = ({ start_at, end_at }: Unavailability) =>
  getDateRangeParts({ startDate: start_at, endDate: end_at, allDay: true }).dateString;
