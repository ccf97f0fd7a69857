import type { GroupChannel, GroupMessage } from '~/chatClient/GroupChannel';

/**
 * The SDK changes its channels and messages in place, but React renders a row again only if it gets a
 * new object. So the store gets a new one after each change.
 */

function copyInstance<Instance extends object>(instance: Instance): Instance {
  const copy = Object.create(Object.getPrototypeOf(instance));
  for (const [name, value] of Object.entries(instance))
    copy[name] = Array.isArray(value) ? [...value] : value;
  return copy;
}

/** A copy that can be changed. The original, which React may have rendered, stays as it is. */
export function freshMessage(message: GroupMessage): GroupMessage {
  const copy = copyInstance(message);
  copy.reactions = message.reactions.map(copyInstance);
  return copy;
}

/**
 * Another object for the same channel. It is no copy, because the SDK goes on changing its own
 * channel, and operations such as `markAsRead` must do so too.
 */
export function freshChannel(channel: GroupChannel): GroupChannel {
  const members = [...channel.members];
  return new Proxy(channel, {
    get(target, name) {
      if (name === 'members') return members;
      const value = Reflect.get(target, name);
      return typeof value === 'function' ? value.bind(target) : value;
    },
  });
}
