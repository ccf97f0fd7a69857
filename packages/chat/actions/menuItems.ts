/*
 * Decides what the menu of a message offers, given the message, its channel, the place where the
 * menu opens and whether the user wrote it. `getMenu` goes through one table in the order of its
 * entries, drops those whose `isOffered` says no and turns the labels of the others into texts.
 * The keys of the table are also the names of the actions, which ties the handlers of a caller to
 * the entries here.
 */
import type { GroupChannel, GroupMessage } from '~/chatClient/GroupChannel';
import { isGroupManager } from '~/chatCore/isGroupManager';
import { MessageType } from '~/chatCore/messagingEnums';
import { readMessageData } from '~/chatCore/sdk/messageData';
import i18n from '~/kit/i18n';
import type { IconName } from '~/kit/icons/KitIconTable';

/** Where the menu of a message opens. */
export type MenuPlace = 'conversation' | 'thread' | 'prayers';

interface Subject {
  message: GroupMessage;
  channel: Pick<GroupChannel, 'customType' | 'myMemberState' | 'myRole'>;
  place: MenuPlace;
  /** Whether the signed-in user has written the message. */
  isOwn: boolean;
}

interface MenuItem {
  icon: IconName;
  /**
   * A plain string is translated once, when the module loads. A function runs for each menu, for a
   * label that depends on the message.
   */
  label: string | ((subject: Subject) => string);
  isOffered(subject: Subject): boolean;
}

const isOwnOf = ({ isOwn, message }: Subject, ...types: MessageType[]) =>
  isOwn && types.includes(message.customType as MessageType);

/** What people can do with a message, in the order of its menu. */
const menuItems = {
  answer: {
    icon: 'prayer',
    label: i18n.t('messaging:markAsAnswered'),
    isOffered: subject =>
      isOwnOf(subject, MessageType.Prayer) && !readMessageData(subject.message).isAnswered,
  },
  reply: {
    icon: 'reply',
    label: ({ message }) =>
      i18n.t(
        readMessageData(message).inChannel ? 'messaging:viewThread' : 'messaging:replyInThread',
      ),
    // who isn't in a public group can only read it
    isOffered: ({ message, channel, place }) =>
      place === 'conversation' && !message.isAdminMessage() && channel.myMemberState !== 'none',
  },
  edit: {
    icon: 'edit',
    label: i18n.t('messaging:editMessage'),
    isOffered: subject =>
      subject.place !== 'prayers' && isOwnOf(subject, MessageType.Text, MessageType.Prayer),
  },
  delete: {
    icon: 'delete',
    label: i18n.t('messaging:deleteMessageConfirmationTitle'),
    // Looks at neither the place nor the type, so an own message can be deleted from the list of
    // prayers too.
    isOffered: subject => subject.isOwn || isGroupManager(subject.channel),
  },
  copy: {
    icon: 'copy',
    label: i18n.t('messaging:copyText'),
    isOffered: ({ message }) => message.customType === MessageType.Text,
  },
  report: {
    icon: 'flag',
    label: i18n.t('messaging:report'),
    isOffered: ({ message, place, isOwn }) =>
      place !== 'prayers' &&
      !isOwn &&
      !message.isAdminMessage() &&
      message.customType !== MessageType.GroupEvent,
  },
  convert: {
    icon: 'prayer',
    label: i18n.t('messaging:convertToPrayerRequest'),
    isOffered: subject => isOwnOf(subject, MessageType.Text),
  },
} as const satisfies Record<string, MenuItem>;

/**
 * Derived from the table, so a `Record<MessageAction, …>` elsewhere stops compiling until a new
 * entry has its handler.
 */
export type MessageAction = keyof typeof menuItems;

/** The menu of a message. */
export const getMenu = (subject: Subject) =>
  Object.entries<MenuItem>(menuItems)
    .filter(([, { isOffered }]) => isOffered(subject))
    .map(([action, { icon, label }]) => ({
      action: action as MessageAction,
      icon,
      label: typeof label === 'string' ? label : label(subject),
    }));
