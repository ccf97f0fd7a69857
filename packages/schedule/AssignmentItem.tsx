/*
 * Renders assignments as list rows in two forms: a summary without actions, which the answer
 * sheets reuse, and the schedule's row with its buttons. The row sends nothing itself. It reports
 * a first answer through `onAnswer` and a wish to change one through `onMore`, and the parent
 * decides what opens. Both forms read the user's token from the shell context for the event image.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { EventImage } from '~/events/EventImage';
import { KitBadge, KitListItem, KitTouchableIcon } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { type Answer, type AssignmentRow, STATUS_CONFIRMED, STATUS_DENIED } from './assignmentRows';

/** Height of the rows of the schedule. */
export const rowHeight = 78;

/** What somebody is asked to do, as a row without actions. */
export function AssignmentSummary({ row, size }: { row: AssignmentRow; size?: 'm' | 'l' }) {
  const { tokens } = useShellContext();
  return (
    <KitListItem
      ImageComponent={
        <EventImage url={row.image} date={row.startAt} accessToken={tokens.user} size={size} />
      }
      title={row.eventTitle}
      titleLength={2}
      subtitle={row.subtitle}
      subtitleLength={2}
      secondarySubtitle={row.formattedDate}
      {...(size === 'l' && largeTexts)}
      minHeight={rowHeight}
      bottomBorder={false}
    />
  );
}

/**
 * Spread into the summary only for size `l`, so other sizes keep the defaults of the list item.
 * `as const` keeps the weight a literal type instead of a plain string.
 */
const largeTexts = { titleFontSize: 22, titleFontWeight: '900', subtitleFontSize: 16 } as const;

interface AssignmentItemProps {
  /**
   * Its `status` selects the actions: `unknown` shows the two answer buttons, while any other
   * value shows the single action that calls `onMore`.
   */
  row: AssignmentRow;
  /** Asks the user to confirm this answer. */
  onAnswer(answer: Answer): void;
  /** Offers to change an answer that was given before. */
  onMore(): void;
}

/** A row of the schedule. An open request has buttons to accept and to decline it. */
export function AssignmentItem({ row, onAnswer, onMore }: AssignmentItemProps) {
  const { t } = useTranslation('schedule');
  const { tokens } = useShellContext();
  const { fill } = useSchemeColors();
  // Exactly one of the two kinds of action gets its handler or content: an open row passes
  // `CustomActions` and no `onRightActionPress`, an answered row the reverse.
  const isOpen = row.status === 'unknown';
  // Besides showing the badge, this picks the label of the right action, which names the opposite
  // of the present answer: a declined row offers to accept, any other to decline. The event title
  // is added to the labels because several rows would otherwise have buttons that sound the same.
  const isDeclined = row.status === STATUS_DENIED;
  return (
    <KitListItem
      ImageComponent={<EventImage url={row.image} date={row.startAt} accessToken={tokens.user} />}
      title={row.eventTitle}
      titleLength={2}
      subtitle={row.subtitle}
      subtitleLength={2}
      secondarySubtitle={row.secondarySubtitle}
      BadgeComponent={isDeclined ? <KitBadge size="l" text={t('declined')} /> : undefined}
      minHeight={rowHeight}
      rightActionIcon="action-h"
      rightActionLabel={`${t(isDeclined ? 'buttonTitleAccept' : 'buttonTitleDecline')}: ${row.eventTitle}`}
      onRightActionPress={isOpen ? undefined : onMore}
      CustomActions={
        isOpen ? (
          <View style={styles.answers}>
            <KitTouchableIcon
              name="remove-s"
              buttonSize={buttonSize}
              color={KitColors.N500}
              aria-label={`${t('buttonTitleDecline')}: ${row.eventTitle}`}
              onPress={() => onAnswer(STATUS_DENIED)}
              style={{ backgroundColor: fill }}
            />
            <KitTouchableIcon
              name="check"
              buttonSize={buttonSize}
              color={KitColors.G300}
              aria-label={`${t('buttonTitleAccept')}: ${row.eventTitle}`}
              onPress={() => onAnswer(STATUS_CONFIRMED)}
              style={styles.accept}
            />
          </View>
        ) : undefined
      }
    />
  );
}

/**
 * Shared by both answer buttons, so they stay equally large.
 */
const buttonSize = 44;

const styles = StyleSheet.create({
  answers: { flexDirection: 'row', gap: KitSpacing.s },
  accept: { backgroundColor: KitColors.G3001A },
});
