import type { Fixtures } from '../fixtures.ts';
import { listResponse } from '../http/collection.ts';
import type { Service } from '../http/service.ts';
import { imageResource } from '../images/resource.ts';
import { groupIdOf } from './channels.ts';

/** A record in `fixtures/group-events.json`. */
interface GroupEvent {
  id: string;
  /** The id of the group. */
  group: string;
  title: string;
  start_at: string;
  end_at: string;
  timezone: string;
  /** The id of an image. */
  image?: string;
}

/** The events of groups. */
export const groupEvents: Service = {
  token: 'optional',
  routes: {
    'GET /groups/v1/events': ({ data, chat, query }) => {
      const events = data.list<GroupEvent>('group-events').map(event => {
        const channel = chat.groups.channels.find(one => groupIdOf(one) === event.group);
        return eventResource(data, event, channel?.name);
      });
      return listResponse('events', events, query, 'calendar,group,images');
    },
  },
};

export const calendarOf = (group: string) => `calendar-${group}`;

function eventResource(data: Fixtures, { group, image, ...event }: GroupEvent, name?: string) {
  return {
    ...event,
    app_key: 'CHURCH',
    status: 'published',
    all_day: false,
    _embedded: {
      calendar: { id: calendarOf(group) },
      group: { id: group, name },
      images: image ? [imageResource(data, image, 'square')] : [],
    },
  };
}
