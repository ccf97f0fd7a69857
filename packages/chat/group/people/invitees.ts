import type { GroupUser } from '~/chatClient/GroupChannel';
import { InviteType } from '~/chatCore/messagingEnums';
import type { InviteChip } from '~/chatCore/store/records';

import type { DeviceContact } from './DeviceContact';

const domainLabel = '[a-z\\d](?:[a-z\\d-]{0,61}[a-z\\d])?';
const emailAddress = new RegExp(
  `^[\\w.!#$%&'*+/=?^\`{|}~-]+@${domainLabel}(?:\\.${domainLabel})+$`,
  'i',
);
/** With or without a country code, and with blanks, dots or hyphens between the parts. */
const phoneNumber = /^(?:\+?\d{1,2}){0,3}\s?\(?\d{3}\)?[-\s.]?\d{3}[-\s.]?\d{4,6}$/;

/** The typed phone number or e-mail address as an invitee. Undefined for any other text. */
export function readInvitee(typed: string): InviteChip | undefined {
  const text = typed.trim();
  if (emailAddress.test(text)) return { type: InviteType.Email, data: text, title: text };
  if (phoneNumber.test(text)) return { type: InviteType.Phone, data: text, title: text };
  return undefined;
}

const includes = (name: string, text: string) => name.toUpperCase().includes(text.toUpperCase());

type WithId = Pick<GroupUser, 'userId'>;

/** The users whose name contains the text. Those in one of the `excluded` lists are left out. */
export function findUsers(
  text: string,
  users: readonly GroupUser[],
  excluded: (readonly WithId[] | undefined)[],
): InviteChip[] {
  if (!text) return [];
  const hidden = new Set(excluded.flatMap(list => list?.map(({ userId }) => userId) ?? []));
  return users
    .filter(({ userId, nickname }) => !hidden.has(userId) && includes(nickname, text))
    .slice(0, 40)
    .map(user => ({ type: InviteType.User, data: user, title: user.nickname }));
}

/** The chosen people who use the chat. */
export const usersIn = (chips: readonly InviteChip[]) =>
  chips.flatMap(({ data }) => (typeof data === 'string' ? [] : data));

/** Adds somebody to the chosen people, unless the same number, address or user is there already. */
export const addChip = (chips: readonly InviteChip[], added: InviteChip) =>
  chips.some(({ data }) => data === added.data) ? [...chips] : [...chips, added];

/** The contacts whose name contains the text, each with the first phone number or e-mail address. */
export function findContacts(text: string, contacts: readonly DeviceContact[]): InviteChip[] {
  if (!text) return [];
  const named = contacts.map(({ givenName, familyName, ...contact }) => ({
    ...contact,
    title: [givenName, familyName].filter(Boolean).join(' '),
  }));
  return named
    .filter(({ title }) => includes(title, text))
    .slice(0, 20)
    .flatMap(({ title, phones, emails }) => {
      const number = phones?.[0]?.number;
      const address = emails?.[0]?.address;
      if (number) return { type: InviteType.Phone, data: number, title };
      return address ? { type: InviteType.Email, data: address, title } : [];
    });
}
