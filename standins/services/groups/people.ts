import type { GroupChannel, Invite } from '../chat/groups.ts';
import type { ChatUser } from '../chat/world.ts';
import type { Fixtures } from '../fixtures.ts';
import { fullName, type Person } from '../people.ts';

/** The chat user of a person. People who have never opened the chat are added to it. */
export function chatUserOf(data: Fixtures, person: Person): ChatUser {
  const users = data.list<ChatUser>('chat-users');
  const known = users.find(({ id }) => id === person.id);
  if (known) return known;
  const added = { id: person.id, nickname: fullName(person), picture: person.picture };
  users.push(added);
  return added;
}

/** A person with their profile. Only some people may see how to reach them. */
export function endUserResource(data: Fixtures, id: string, { hasContact = false } = {}) {
  const user = data.list<ChatUser>('chat-users').find(one => one.id === id);
  const person = data.list<Person>('people').find(one => one.id === id);
  const [first_name, ...rest] = (user?.nickname ?? (person ? fullName(person) : '')).split(' ');
  const names = { first_name, last_name: rest.join(' ') };
  const picture = user?.picture ?? person?.picture;
  const { email = `${id}@people.example`, phone } = person ?? {};
  const profile = {
    id: `profile-${id}`,
    ...names,
    ...(hasContact && { email, phone }),
    _embedded: { photo: picture && { id: picture } },
  };
  return { id, ...names, _embedded: { profiles: [profile] } };
}

const digitsOf = (text: string) => text.replace(/\D/g, '').slice(-10);

const isFor = ({ message_endpoint: address }: Invite, { email, phone = '' }: Person) =>
  address.includes('@')
    ? address.toLowerCase() === email?.toLowerCase()
    : digitsOf(address) === digitsOf(phone);

/** The invitations to a channel that nobody has accepted yet. */
export const openInvites = (data: Fixtures, channel: GroupChannel) =>
  data
    .list<Invite>('channel-invites')
    .filter(one => one.chat_client_channel_id === channel.id && !one.accepted_at);

/** Those who are invited to a group by their e-mail address or phone number, and have an account. */
export function invitedPeople(data: Fixtures, channel: GroupChannel): Person[] {
  const invites = openInvites(data, channel);
  const members = new Set(channel.members.map(({ user }) => user));
  return data
    .list<Person>('people')
    .filter(person => !members.has(person.id) && invites.some(invite => isFor(invite, person)));
}

/** The invitations of a person who has become a member are used. */
export function closeInvites(data: Fixtures, channel: GroupChannel, person: Person): void {
  for (const invite of openInvites(data, channel))
    if (isFor(invite, person)) invite.accepted_at = new Date().toISOString();
}
