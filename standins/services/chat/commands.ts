import { runGroupCommand } from './group-commands.ts';
import type { ChatChannel, ChatMessage, ChatUser, ChatWorld } from './world.ts';

const day = 86_400;

interface Command {
  do: keyof typeof actions;
  /** Default: the chat of the Sunday stream. */
  channel: string;
  /** The id of a user, or any new name such as "Gary Stone". */
  user: string;
  text?: string;
}

/**
 * What anybody can do in an open chat (for groups see `group-commands.ts`). Examples for `POST /_control/chat`:
 *
 *     {"do": "write", "user": "Gary Stone", "text": "This is all nonsense!"}
 *     {"do": "delete"}                               the latest message; with "text" the one that has it
 *     {"do": "enter", "user": "hattie-greene"}       also "exit" and "ban"
 *     {"do": "end-session", "user": "evelyn-hart"}   the client needs a new session token
 */
const actions = {
  write: (world: ChatWorld, { channel, user, text = 'Good morning!' }: Command) => {
    world.enter(channel, user);
    return world.write(channel, user, text);
  },
  delete: (world: ChatWorld, { channel, text }: Command) => {
    const message = world
      .messagesOf(channel)
      .findLast((one: ChatMessage) => !text || one.text.includes(text));
    if (!message) throw new Error(`No message contains "${text}".`);
    world.deleteMessage(channel, message.id);
  },
  enter: (world: ChatWorld, { channel, user }: Command) => world.enter(channel, user),
  exit: (world: ChatWorld, { channel, user }: Command) => world.exit(channel, user),
  ban: (world: ChatWorld, { channel, user }: Command) => world.ban(channel, user, day),
  'end-session': (world: ChatWorld, { user }: Command) => world.endSession(user),
};

export function runChatCommand(world: ChatWorld, command: Record<string, unknown>): unknown {
  if (command.group) return runGroupCommand(world, command);
  if (!Object.hasOwn(actions, String(command.do)))
    throw new Error(`"do" must be one of: ${Object.keys(actions).join(', ')}.`);
  const [firstChannel] = world.data.list<ChatChannel>('chat-channels');
  const { user = 'gary-stone', channel = firstChannel.id } = command as Partial<Command>;
  const readCommand = { ...command, channel, user: findOrAddUser(world, user) } as Command;
  return actions[readCommand.do](world, readCommand) ?? {};
}

function findOrAddUser(world: ChatWorld, name: string): string {
  const users = world.data.list<ChatUser>('chat-users');
  const known = users.find(({ id, nickname }) => id === name || nickname === name);
  if (!known) users.push({ id: name, nickname: name });
  return known?.id ?? name;
}
