import { useTranslation } from 'react-i18next';

import { KitButton } from '~/kit/KitComponents';
import { ItemBoundary } from '~/kit/lists/ItemBoundary';

import { formatWhen } from './events/eventTimes';
import { GroupEventRow } from './events/GroupEventRow';
import type { GroupEvent } from './groupEventRecords';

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
          <GroupEventRow event={event} subtitle={formatWhen(event)} />
        </ItemBoundary>
      ))}
      {openListEventModal && (
        <KitButton secondary title={t('viewAllGroupEvents')} onPress={openListEventModal} />
      )}
    </>
  );
}
