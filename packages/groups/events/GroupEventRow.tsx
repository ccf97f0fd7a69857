/*
 * Draws one event as a pressable list row. The caller supplies the finished subtitle, while the
 * title, date and picture come from the event record itself; a press hands that same record to the
 * opener made for the referrer.
 */
import { EventImage } from '~/events/EventImage';
import { ImageServiceType } from '~/kit/constants';
import { KitListItem } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';
import { createImageUrl, parseImageUrl } from '~/kit/utilities/images';

import type { GroupEvent } from '../groupEventRecords';
import type { GroupEventPage } from '../navigateToGroupEvent';
import { useOpenGroupEvent } from '../useOpenGroupEvent';

interface GroupEventRowProps extends Pick<GroupEventPage, 'referrer'> {
  event: GroupEvent;
  /** When it takes place. */
  subtitle: string;
  hasLine?: boolean;
}

/** An event of a group in a list. A press opens its page. */
export function GroupEventRow({ event, subtitle, referrer, hasLine = true }: GroupEventRowProps) {
  const open = useOpenGroupEvent(referrer);
  const { title, start_at, timezone, _embedded } = event;
  // Takes the first embedded image, if there is one. Without an address the resizing to 36 by 36
  // is skipped, and EventImage still gets the start and time zone.
  const picture = createImageUrl(_embedded?.images?.[0]?.id);
  return (
    <KitListItem
      minHeight={80}
      title={title}
      titleColor={KitColors.N900}
      subtitle={subtitle}
      bottomBorder={hasLine}
      showRightIconOnAndroid
      iconColor={KitColors.N300}
      ImageComponent={
        <EventImage
          date={start_at}
          timezone={timezone}
          url={picture && parseImageUrl(picture, 36, 36, ImageServiceType.ImageJpeg)}
        />
      }
      onPress={() => open(event)}
    />
  );
}
