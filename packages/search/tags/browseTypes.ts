import { TAG_TYPES } from '~/service/SearchService';

/** The ways to browse the media of an app, in the order in which people see them. */
export const browseTypes = [
  {
    tagType: TAG_TYPES.TOPIC,
    textKey: 'carPlay:topic',
    pluralKey: 'dynamicMedia:topics',
    icon: 'thread',
  },
  {
    tagType: TAG_TYPES.SPEAKER,
    textKey: 'carPlay:speaker',
    pluralKey: 'dynamicMedia:speakers',
    icon: 'microphone',
  },
  {
    tagType: TAG_TYPES.SCRIPTURE,
    textKey: 'carPlay:scripture',
    pluralKey: 'carPlay:scripture',
    icon: 'bible',
  },
] as const;
