/*
 * Takes a person out of the chat groups, then deletes their schedules, sessions and finally the
 * record itself.
 */
import { allSchedules } from './giving/schedules.ts';
import type { ServiceRequest } from './http/service.ts';
import type { Person } from './people.ts';
import type { Session } from './sign-in/sessions.ts';

/** Removes a person everywhere. The gifts that they have given stay, and so do their messages. */
export function deleteAccount({ data, chat }: ServiceRequest, person: Person): void {
  const { id } = person;
  for (const channel of chat.groups.channels)
    if (channel.members.some(({ user }) => user === id)) chat.groups.removeMember(channel.id, id);
  remove(allSchedules(data), schedule => schedule.person === id);
  remove(data.list<Session>('sessions'), session => session.person === id);
  remove(data.list<Person>('people'), other => other === person);
}

/**
 * Splices the kept items back into the same array, so other holders of the list see the removal.
 * Reassigning `list` would change nothing outside.
 */
function remove<Item>(list: Item[], isGone: (item: Item) => boolean): void {
  list.splice(0, Infinity, ...list.filter(item => !isGone(item)));
}
