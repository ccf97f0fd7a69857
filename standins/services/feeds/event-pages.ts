import type { Service } from '../http/service.ts';

/** When an event takes place, by the clock of its time zone. */
interface When {
  /** Days after the next Sunday. */
  day: number;
  start: string;
  /** How many days it lasts. Default: one. */
  days?: number;
  end?: string;
  allDay?: boolean;
  timeZone: string;
}

interface EventPage {
  id: string;
  when?: When;
  /** Limits and ticket types. */
  registration?: object;
}

/** The pages of single events. */
export const eventPages: Service = {
  token: 'optional',
  routes: {
    'GET /feeds/api/v1/event-detail/:id': ({ params, data }) => {
      const { when, registration, ...page } = data.find<EventPage>('event-pages', params.id);
      const events = when && [{ ...scheduleOf(when), ...registration }];
      const share = { handler: 'defaultShare', url: `{webApp}/events/${page.id}` };
      return { body: { ...page, events, actionSheet: when && { items: [{ actions: [share] }] } } };
    },
  },
};

function scheduleOf({ day, start, days = 1, end, allDay = false, timeZone }: When) {
  const at = (addedDays: number, time: string) => {
    const date = new Date();
    date.setUTCDate(date.getUTCDate() + 7 - date.getUTCDay() + day + addedDays);
    const localTime = `${date.toISOString().slice(0, 10)}T${time}:00`;
    return localTime + offsetOf(timeZone, new Date(`${localTime}Z`));
  };
  return { startDate: at(0, start), endDate: end && at(days - 1, end), allDay, timezone: timeZone };
}

/** Such as "-07:00". */
function offsetOf(timeZone: string, date: Date) {
  const format = new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' });
  const name = format.formatToParts(date).find(({ type }) => type === 'timeZoneName')!.value;
  return name.replace('GMT', '') || '+00:00';
}
