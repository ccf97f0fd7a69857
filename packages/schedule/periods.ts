import { useUserLoad } from '~/auth/useUserLoad';
import { getDateRangeParts } from '~/kit/dates/range';
import { jsonOf } from '~/kit/loading/jsonOf';
import { type Unavailability, UnavailabilitiesService } from '~/service/UnavailabilitiesService';

export const periodLoads = 'unavailabilities';

/** The periods in which the signed-in user can't serve. */
export const usePeriods = () =>
  useUserLoad([periodLoads], async (read): Promise<Unavailability[]> => {
    const body = jsonOf(await UnavailabilitiesService.GetAll(read));
    return body._embedded?.unavailabilities ?? [];
  });

/** The days of a period, such as "Mon, Feb 1 – Wed, Feb 3". */
export const formatPeriod = ({ start_at, end_at }: Unavailability) =>
  getDateRangeParts({ startDate: start_at, endDate: end_at, allDay: true }).dateString;
