/*
 * Shows a checked-in child with the time, label codes, care notes and the adult who brought them,
 * and offers buttons to check out, reprint and send a text. It does none of this work itself:
 * presses go to callbacks of the parent, which also decides what is allowed. The child's data come
 * from the loaded snapshot profiles, and the adult's number from a hook of its own.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { dateFormatRange } from '~/kit/dates/range';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitBadge, KitIcon, KitInfoBanner, KitListItem } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { Attendee } from '../attendance/attendees';
import { PersonRow } from '../children/PersonRow';
import { KioskModal } from '../dialogs/KioskModal';
import { KioskModalButton } from '../dialogs/KioskModalButton';
import { KioskButton } from '../inputs/KioskButton';
import type { SnapshotProfiles } from '../people/useSnapshotProfiles';
import { AdultRow } from './AdultRow';
import { LabelCodes } from './LabelCodes';
import { useTextRecipient } from './useTextRecipient';

/**
 * What the dialogs about one child have in common. Closing and having closed are separate events,
 * because the parent opens a following dialog after the last one is gone.
 */
export interface RollDialogProps {
  checkIn: Attendee;
  isVisible: boolean;
  onClose(): void;
  onModalHide(): void;
}

/**
 * The parent knows whether the child is still present and whether a check-out is running, so both
 * come in as props.
 */
interface CheckedInChildModalProps extends RollDialogProps {
  profiles: SnapshotProfiles;
  canCheckOut: boolean;
  isCheckingOut: boolean;
  onCheckOut(): void;
  onSendText(): void;
  /** Absent if this kiosk prints no labels. */
  onReprint?(): void;
}

/** The card of a child who is in the room. */
export function CheckedInChildModal({
  checkIn,
  profiles,
  canCheckOut,
  isCheckingOut,
  onCheckOut,
  onSendText,
  onReprint,
  ...dialog
}: CheckedInChildModalProps) {
  const { t } = useTranslation(['check-in', 'profile', 'notificationsTextMessage']);
  // These two decide what stands beside the adult: nothing without a number, a badge if they have
  // opted out of messages, and otherwise the button for a text.
  const { phone, isOptedOut } = useTextRecipient(checkIn);
  // Can be missing while loading or after a failure. The row for the child uses another getter and
  // is shown regardless, but the notes depend on this one, hence the banner once loading is over.
  const profile = profiles.getProfile(checkIn);
  const time = dateFormatRange({ startDate: checkIn.created_at, timeOnly: true });
  // Icon, title and text of each possible note. The icon serves as the key, so two notes must not
  // share one. A note that is null, undefined or empty gets no row, so a child without notes shows
  // neither title.
  const notes: [IconName, string, string | null | undefined][] = [
    ['allergies', t('profile:textAllergies'), profile?.allergy_notes],
    ['heart', t('profile:textCareNotes'), profile?.care_notes],
  ];

  // The remaining props, which control visibility and closing, go to the modal unchanged.
  return (
    <KioskModal
      {...dialog}
      width={600}
      title={t('profile:textProfile')}
      showCloseButton
      enableScroll
      footer={
        <View style={styles.buttons}>
          {onReprint && (
            <KioskModalButton
              small
              secondary
              icon="printer"
              title={t('buttonTitleReprintLabel')}
              onPress={onReprint}
            />
          )}
          <KioskModalButton
            small
            secondary
            icon="logout"
            title={t('buttonTitleCheckOut')}
            disabled={!canCheckOut}
            isLoading={isCheckingOut}
            onPress={onCheckOut}
          />
        </View>
      }>
      <PersonRow
        profile={profiles.getPerson(checkIn)}
        subtitle={t('textCheckedInAtX', { time })}
        subtitleFontSize={16}
        topBorder={false}
        rightElement={<LabelCodes checkIns={checkIn.checkIns} />}
      />
      {!profile && !profiles.isLoading && (
        // allergies may be missing
        <KitInfoBanner icon="info" subtitle={t('textErrorOccurred')} style={styles.error} />
      )}
      {notes.map(([icon, title, text]) =>
        text ? (
          <KitListItem
            key={icon}
            ImageComponent={
              <View style={styles.icon}>
                <KitIcon name={icon} size={24} color={KitColors.N900} />
              </View>
            }
            title={title}
            titleFontSize={18}
            subtitle={text}
            capitalizeTitles={false}
            subtitleFontSize={16}
            subtitleLength={10}
            minHeight={74}
            innerPaddingVertical={KitSpacing.m}
          />
        ) : null,
      )}
      <AdultRow
        checkIn={checkIn}
        isDescribed
        rightElement={
          phone &&
          (isOptedOut ? (
            <KitBadge
              size="l"
              text={t('textOptedOutOfSMS')}
              textStyle={{ textTransform: 'none' }}
            />
          ) : (
            <KioskButton
              small
              secondary
              icon="thread"
              aria-label={t('notificationsTextMessage:sendText')}
              onPress={onSendText}
            />
          ))
        }
      />
    </KioskModal>
  );
}

/**
 * The footer's buttons wrap, so that a narrow screen puts them on several lines instead of
 * squeezing them.
 */
const styles = StyleSheet.create({
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: KitSpacing.m,
    paddingTop: KitSpacing.xl,
  },
  error: { marginVertical: KitSpacing.m },
  /** As wide as the pictures above and below. */
  icon: { width: 44, alignItems: 'center' },
});
