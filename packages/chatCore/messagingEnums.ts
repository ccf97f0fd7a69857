/** The values are those of the chat service. */

/** The kind of a message: its `customType`. */
export enum MessageType {
  Text = 'text',
  Photo = 'photo',
  Video = 'video',
  Gif = 'gif',
  File = 'file',
  Poll = 'poll',
  Prayer = 'prayer',
  Media = 'media',
  Bible = 'bible',
  Announcement = 'announcement',
  GroupEvent = 'groupevent',
}

/** The kind of a channel: its `customType`. */
export enum ChannelType {
  Direct = 'direct',
  Group = 'group',
  Feed = 'feed',
}

/** Whom an invitation is for. `None` is a typed text that is neither a number nor an address. */
export enum InviteType {
  User = 'user',
  Phone = 'phone',
  Email = 'email',
  None = 'none',
}

export enum MemberRole {
  Member = 'member',
  /** Manages the channel. */
  Operator = 'operator',
}

/** Which messages of a channel cause a push notification. */
export enum PushPreference {
  All = 'all',
  Default = 'default',
  MentionOnly = 'mention_only',
  Off = 'off',
}
