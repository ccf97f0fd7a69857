import { answerRequest, askToJoin, type JoinRequest } from '../groups/joining.ts';
import { type GroupMessage, type Groups, urlPrefix } from './groups.ts';
import type { ChatWorld } from './world.ts';

interface Command {
  do: keyof typeof actions;
  /** The id of the channel. */
  channel: string;
  /** The id of a user. */
  user: string;
  text?: string;
  /** A part of the message that is meant. Default: the latest one. */
  message?: string;
  /** The fields of a new message, such as `custom_type`, `data` and `mentions`. */
  fields?: Partial<GroupMessage>;
  /** The key of a reaction. */
  key?: string;
  /** The new fields of the channel. */
  changes?: object;
}

/**
 * What anybody can do in a group. Examples for `POST /_control/chat`:
 *
 *     {"group": "young-families", "do": "write", "user": "sofia-reyes", "text": "Hello!"}
 *     {"group": "young-families", "do": "reply", "message": "Emil", "text": "Amen."}
 *     {"group": "young-families", "do": "react", "key": "❤️"}      also "edit" and "delete"
 *     {"group": "young-families", "do": "type"}                   also "stop-typing"
 *     {"group": "young-families", "do": "add", "user": "gary-stone"}   also "remove"
 *     {"group": "young-families", "do": "change", "changes": {"name": "Families"}}
 *     {"group": "young-families", "do": "close"}                  deletes the channel
 *     {"group": "tuesday-soup", "do": "ask", "user": "gary-stone"}     also "approve" and "deny"
 */
const actions = {
  write: (groups: Groups, { channel, user, text = 'Good morning!', fields }: Command) =>
    groups.write({ channel, user, text, ...fields }),
  reply: (groups: Groups, command: Command) => {
    const { channel, user, text = 'Amen.', fields } = command;
    const { id } = findMessage(groups, command);
    return groups.write({ channel, user, text, parent: id, data: { replyId: id }, ...fields });
  },
  react: (groups: Groups, command: Command) =>
    groups.react(
      command.channel,
      findMessage(groups, command).id,
      command.user,
      command.key ?? '❤️',
      true,
    ),
  edit: (groups: Groups, command: Command) =>
    groups.edit(command.channel, findMessage(groups, command).id, { text: command.text }),
  delete: (groups: Groups, command: Command) =>
    groups.deleteMessage(command.channel, findMessage(groups, command).id),
  type: (groups: Groups, { channel, user }: Command) => groups.setTyping(channel, user, true),
  'stop-typing': (groups: Groups, { channel, user }: Command) =>
    groups.setTyping(channel, user, false),
  add: (groups: Groups, { channel, user }: Command) => groups.addMember(channel, { user }),
  remove: (groups: Groups, { channel, user }: Command) => groups.removeMember(channel, user),
  change: (groups: Groups, { channel, changes = {} }: Command) => groups.change(channel, changes),
  close: (groups: Groups, { channel }: Command) => groups.delete(channel),
  ask: (groups: Groups, { channel, user }: Command, world: ChatWorld) =>
    askToJoin(world, groups.find(channel), user),
  approve: (_: Groups, command: Command, world: ChatWorld) => answer(world, command, 'approved'),
  deny: (_: Groups, command: Command, world: ChatWorld) => answer(world, command, 'denied'),
};

function answer(world: ChatWorld, { channel, user }: Command, status: JoinRequest['status']) {
  const group = channel.replace(urlPrefix, '');
  const request = world.data
    .list<JoinRequest>('join-requests')
    .findLast(one => one.group === group && one.user === user);
  if (!request) throw new Error(`"${user}" has not asked to join the group.`);
  answerRequest(world, world.groups.find(channel), request, status);
}

function findMessage(groups: Groups, { channel, message = '' }: Command): GroupMessage {
  const found = groups.messagesOf(channel).findLast(({ text }) => text.includes(message));
  if (!found) throw new Error(`No message contains "${message}".`);
  return found;
}

export function runGroupCommand(world: ChatWorld, command: Record<string, unknown>): unknown {
  if (!Object.hasOwn(actions, String(command.do)))
    throw new Error(`"do" must be one of: ${Object.keys(actions).join(', ')}.`);
  const channel = `${urlPrefix}${command.group}`;
  const readCommand = { user: 'sofia-reyes', ...command, channel } as Command;
  return actions[readCommand.do](world.groups, readCommand, world) ?? {};
}
