/*
 * Shows a row of buttons for attachments. The image button sends at once, while the others open a
 * popup each. A PickerPopup either has fixed content or starts with the menu "More" and swaps it
 * for the picker chosen there. Files and events have no picker in the popup, so choosing one
 * closes it and calls back to the bar.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { ActionSheetItem, KitIcon, KitTouchable } from '~/kit/KitComponents';
import { KitPopup } from '~/kit/overlays/KitPopup';
import { Tooltip } from '~/kit/overlays/Tooltip';
import { KitColors, KitRadius } from '~/kit/tokens';
import { Hoverable } from '~/kit/touch/Hoverable';

import { type AttachmentName, attachmentTypes } from './attachmentTypes';
import { NewBadge } from './GroupEventHints';
import { isFileType, useAttach } from './useAttach';

interface WebActionBarProps {
  /** Plans an event. Only for the managers of a group. */
  onPlanEvent?(): void;
}

/** The items of the menu "More", with the keys of their names there. */
const moreItems = {
  file: 'messaging:attachment',
  media: 'common:media',
  poll: 'common:poll',
  passage: 'messaging:biblePassage',
} as const;

/** What people can send besides texts, on wide web pages. */
export function WebActionBar({ onPlanEvent }: WebActionBarProps) {
  const { t } = useTranslation(['common', 'messaging']);
  const attach = useAttach();

  // Only the last popup has no content, which makes it the menu, so only it needs the callbacks
  // for files and events.
  return (
    <View style={styles.bar}>
      <Tooltip label={t('messaging:image')}>
        <KitTouchable
          role="button"
          aria-label={t('messaging:image')}
          borderRadius={KitRadius.xl}
          onPress={() => void attach.send('photo')}>
          <BarIcon icon="image" />
        </KitTouchable>
      </Tooltip>
      <PickerPopup icon="gif" label={t('common:gif')} content="gif" />
      <PickerPopup icon="prayer" label={t('common:prayer')} content="prayer" />
      <PickerPopup
        icon="add-s"
        label={t('common:more')}
        sendFile={() => void attach.send('file')}
        onPlanEvent={onPlanEvent}
      />
    </View>
  );
}

interface PickerPopupProps {
  icon: IconName;
  label: string;
  /** Default: the menu "More", whose popup then shows what was chosen in it. */
  content?: AttachmentName;
  /**
   * Called when "file" is chosen in the menu, after the popup was told to close.
   */
  sendFile?(): void;
  onPlanEvent?(): void;
}

/** A button that opens a picker in a popup. */
function PickerPopup({ icon, label, content, sendFile, onPlanEvent }: PickerPopupProps) {
  // Undefined stands for the menu. For a popup with fixed content this begins, and stays, at that
  // content.
  const [chosen, setChosen] = useState(content);
  // Photos and files have no picker in attachmentTypes, so they are ruled out before the lookup.
  // With "poll" chosen this holds the entry whose Popup is PollScreen, and with nothing chosen it
  // is undefined.
  const picker = chosen && !isFileType(chosen) && attachmentTypes[chosen].picker;

  const renderContent = (close: () => void) => {
    // The picker receives close as togglePopup. That also tells PickerPage to draw its own header.
    if (picker) return <picker.Popup togglePopup={close} />;
    return (
      <MoreMenu
        onChoose={name => {
          // A picker replaces the menu inside the popup that is already open, so this path must
          // not close it.
          if (!isFileType(name)) return setChosen(name);
          close();
          sendFile?.();
        }}
        onPlanEvent={
          onPlanEvent &&
          (() => {
            // The popup is told to close before the event is planned, as with files.
            close();
            onPlanEvent();
          })
        }
      />
    );
  };

  // Each call of setIsOpen resets the choice. Without that, "More" would show the picker used last
  // instead of its menu. The popup's style follows the choice too: 400 by 500 for a picker, 240
  // wide for the menu.
  return (
    <Tooltip label={label}>
      <KitPopup
        triggerType="click"
        position="top right"
        aria-label={label}
        setIsOpen={() => setChosen(content)}
        contentStyle={picker ? styles.picker : styles.menu}
        content={renderContent}>
        <BarIcon icon={icon} hasRing={!content} />
      </KitPopup>
    </Tooltip>
  );
}

interface MoreMenuProps {
  onChoose(name: AttachmentName): void;
  onPlanEvent?(): void;
}

/**
 * The entries keep the order of moreItems. Object.entries types the keys as plain strings, hence
 * the casts, which hold as long as every key there is also one of attachmentTypes.
 */
function MoreMenu({ onChoose, onPlanEvent }: MoreMenuProps) {
  const { t } = useTranslation(['messaging', 'common']);
  return (
    <>
      {Object.entries(moreItems).map(([name, label]) => (
        <ActionSheetItem
          key={name}
          icon={attachmentTypes[name as AttachmentName].icon}
          iconColor={KitColors.N900}
          label={t(label)}
          onPress={() => onChoose(name as AttachmentName)}
        />
      ))}
      {onPlanEvent && (
        <View style={styles.bar}>
          <View style={styles.item}>
            <ActionSheetItem
              icon="icons-event"
              iconColor={KitColors.N900}
              label={t('messaging:groupEventTitle')}
              onPress={onPlanEvent}
            />
          </View>
          <NewBadge />
        </View>
      )}
    </>
  );
}

/**
 * Both kinds of icon take up the same space: with a ring it is 12 plus twice 2 of padding and
 * twice 2 of border, which makes 20, the size of an icon without one.
 */
const BarIcon = ({ icon, hasRing }: { icon: IconName; hasRing?: boolean }) => (
  <Hoverable>
    {isHovered => {
      const color = isHovered ? KitColors.N900 : KitColors.N500;
      return (
        <View style={[styles.icon, isHovered && styles.hovered]}>
          <View style={hasRing && [styles.ring, { borderColor: color }]}>
            <KitIcon name={icon} size={hasRing ? 12 : 20} color={color} />
          </View>
        </View>
      );
    }}
  </Hoverable>
);

/**
 * The picker has no padding because PickerPage brings its own spacing, and it clips what would
 * stick out.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  item: { flex: 1 },
  icon: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
  },
  hovered: { backgroundColor: KitColors.N200 },
  ring: { padding: 2, borderWidth: 2, borderRadius: KitRadius.full },
  picker: { width: 400, height: 500, maxHeight: '80%', padding: 0, overflow: 'hidden' },
  menu: { width: 240, padding: 8 },
});
