import { useTranslation } from 'react-i18next';

import { EventImage } from '~/events/EventImage';
import { ImageServiceType } from '~/kit/constants';
import { dateFormatRange } from '~/kit/dates/range';
import { KitButton, KitListItem } from '~/kit/KitComponents';
import { ItemBoundary } from '~/kit/lists/ItemBoundary';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';
import { createImageUrl, parseImageUrl } from '~/kit/utilities/images';

import type { GroupEvent } from './groupEventRecords';
import { navigateToGroupEvent } from './navigateToGroupEvent';

interface GroupEventListItemsProps {
  events: readonly GroupEvent[];
  /** Opens the list of all events. Without it there is no such row. */
  openListEventModal?(): void;
}

/** The first two of a group's events. */
export function GroupEventListItems({ events, openListEventModal }: GroupEventListItemsProps) {
  const { t } = useTranslation('groups');
  return (
    <>
      {events.slice(0, 2).map(event => (
        <ItemBoundary key={event.id} item={event} label="group event">
          <EventRow event={event} />
        </ItemBoundary>
      ))}
      {openListEventModal && (
        <KitButton secondary title={t('viewAllGroupEvents')} onPress={openListEventModal} />
      )}
    </>
  );
}

function EventRow({ event }: { event: GroupEvent }) {
  const { appKey } = useShellContext().app;
  const { id, title, start_at, end_at, timezone, all_day, _embedded } = event;
  const groupId = _embedded?.group?.id;
  const picture = createImageUrl(_embedded?.images?.[0]?.id);
  return (
    <KitListItem
      minHeight={80}
      title={title}
      titleColor={KitColors.N900}
      subtitle={dateFormatRange({
        startDate: start_at,
        endDate: end_at,
        timezone,
        allDay: all_day,
      })}
      showRightIconOnAndroid
      iconColor={KitColors.N300}
      ImageComponent={
        <EventImage
          date={start_at}
          timezone={timezone}
          url={picture && parseImageUrl(picture, 36, 36, ImageServiceType.ImageJpeg)}
        />
      }
      onPress={
        groupId
          ? () => navigateToGroupEvent({ groupId, eventId: id, appKey, referrer: 'chat' })
          : undefined
      }
    />
  );
}
