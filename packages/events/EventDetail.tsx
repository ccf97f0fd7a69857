/*
 * Lays out the page of an event: header, actions and registration in the first column;
 * description, location and contact in the second. What to show is worked out first from the feed,
 * so that empty sections, and an empty second column, are left out with their spacing.
 * `useEventColumns` is the one source for the layout and is exported so that the screen around the
 * page can follow it.
 */
import { type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { KitHtml } from '~/kit/html/KitHtml';
import { KitText } from '~/kit/KitComponents';
import { WindowSizeMin } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

import { EventActions } from './EventActions';
import { EventContactSection } from './EventContactSection';
import { type EventDetailFeed, getContactItemsFromEvent } from './eventFeed';
import { EventHeader } from './EventHeader';
import { EventLocationSection } from './EventLocationSection';
import { EventRegistration, getRegistration } from './EventRegistration';

/** Without the space between the columns. */
const columnWidth = 600;

/** Wide windows have two columns, unless they are higher than wide. */
export function useEventColumns() {
  const { width, height } = useWindowDimensions();
  const isLarge = width >= WindowSizeMin.L;
  // The spacing depends on the width alone, so a large window that is higher than wide has the
  // wide edges but one column.
  return {
    hasTwoColumns: isLarge && width > height,
    edge: isLarge ? KitSpacing.xxl : KitSpacing.l,
    gutter: isLarge ? 2 * KitSpacing.xl : KitSpacing.xxl,
  };
}

/** Long texts are shortened, with a button to show the rest. */
const EventDescription = ({ body }: { body: string }) =>
  body.startsWith('<p>') ? (
    <KitHtml expandable numberOfLines={4} content={body} />
  ) : (
    <KitText expandable numberOfLines={4} ellipsizeMode="clip">
      {body}
    </KitText>
  );

/** The page of one event, in one or two columns. */
export function EventDetail({ eventDetail }: { eventDetail: EventDetailFeed }) {
  const { hasTwoColumns, edge, gutter } = useEventColumns();
  const { body, location } = eventDetail;
  const registration = getRegistration(eventDetail);
  const contactItems = getContactItemsFromEvent(eventDetail);
  // Compared with `undefined` because 0 counts too: the block then says that registration is full.
  const hasRegistration =
    registration.spotsRemaining !== undefined || registration.linkButtons.length > 0;
  // Without any of these the second column isn't rendered, and the first one stands in the centre
  // even in the wide layout.
  const hasDetails = Boolean(body || location || contactItems.length);

  // A function that is called, not a component: a component defined here would be a new type in
  // each render, and React would remount the whole column and lose its state.
  const column = (content: ReactNode) => (
    <View style={[styles.column, { maxWidth: columnWidth }]}>{content}</View>
  );
  return (
    <View
      style={[
        styles.page,
        { paddingHorizontal: edge, columnGap: gutter },
        hasTwoColumns ? styles.twoColumns : styles.oneColumn,
      ]}>
      {column(
        <>
          <EventHeader eventDetail={eventDetail} />
          <EventActions eventDetail={eventDetail} />
          {hasRegistration && <EventRegistration {...registration} />}
        </>,
      )}
      {hasDetails &&
        column(
          <>
            {body ? <EventDescription body={body} /> : null}
            {location && (
              <View>
                <EventLocationSection location={location} />
              </View>
            )}
            {contactItems.length > 0 && <EventContactSection contactItems={contactItems} />}
          </>,
        )}
    </View>
  );
}

/**
 * Side by side, both columns ask for the full width and shrink equally, so they share the row
 * until `maxWidth` stops them.
 */
const styles = StyleSheet.create({
  page: { justifyContent: 'center', rowGap: KitSpacing.xl },
  oneColumn: { alignItems: 'center' },
  twoColumns: { flexDirection: 'row', alignItems: 'flex-start' },
  column: { flexShrink: 1, width: '100%', gap: KitSpacing.xl },
});
