import type { ComponentType } from 'react';

import type { IconName } from '~/kit/icons/KitIconTable';

import { chatConstants } from '../chatConstants';
import type { ModalScreen } from '../navigation/chatStacks';
import { PrayerRequestScreen } from '../prayers/PrayerRequestScreen';
import { BibleSelectionModal } from './BibleSelectionModal';
import { GifModal } from './GifModal';
import { MediaSelectionScreen } from './MediaSelectionScreen';
import { PollScreen } from './PollScreen';
import type { PickerProps } from './useClosePicker';

interface AttachmentType {
  icon: IconName;
  /** A key of the texts "common". */
  label: 'photo' | 'gif' | 'prayer' | 'file' | 'media' | 'poll' | 'passage';
  /** The key of the name on websites, where it differs. */
  webLabel?: 'messaging:image';
  /** Where people make it: a screen, or a popup of wide websites. Photos and files have neither. */
  picker?: { screen: ModalScreen; Popup: ComponentType<PickerProps> };
}

const c = chatConstants;

/** What people can send besides texts, in the order of the menus. */
export const attachmentTypes = {
  photo: { icon: 'image', label: 'photo', webLabel: 'messaging:image' },
  gif: { icon: 'gif', label: 'gif', picker: { screen: c.GIF_SCREEN, Popup: GifModal } },
  prayer: {
    icon: 'prayer',
    label: 'prayer',
    picker: { screen: c.PRAYER_REQUEST_SCREEN, Popup: PrayerRequestScreen },
  },
  file: { icon: 'file', label: 'file' },
  media: {
    icon: 'media',
    label: 'media',
    picker: { screen: c.MEDIA_SELECTION_SCREEN, Popup: MediaSelectionScreen },
  },
  poll: { icon: 'poll', label: 'poll', picker: { screen: c.POLL_SCREEN, Popup: PollScreen } },
  passage: {
    icon: 'bible',
    label: 'passage',
    picker: { screen: c.BIBLE_LOCATION_SCREEN, Popup: BibleSelectionModal },
  },
} as const satisfies Record<string, AttachmentType>;

export type AttachmentName = keyof typeof attachmentTypes;

export const attachmentList = Object.entries<AttachmentType>(attachmentTypes).map(
  ([name, type]) => ({ name: name as AttachmentName, ...type }),
);
