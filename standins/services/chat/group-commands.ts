import { type GroupMessage, type Groups, urlPrefix } from './groups.ts';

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
};

function findMessage(groups: Groups, { channel, message = '' }: Command): GroupMessage {
  const found = groups.messagesOf(channel).findLast(({ text }) => text.includes(message));
  if (!found) throw new Error(`No message contains "${message}".`);
  return found;
}

export function runGroupCommand(groups: Groups, command: Record<string, unknown>): unknown {
  if (!Object.hasOwn(actions, String(command.do)))
    throw new Error(`"do" must be one of: ${Object.keys(actions).join(', ')}.`);
  const channel = `${urlPrefix}${command.group}`;
  const readCommand = { user: 'sofia-reyes', ...command, channel } as Command;
  return actions[readCommand.do](groups, readCommand) ?? {};
}
