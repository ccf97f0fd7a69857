/*
 * Draws the 36-point square that stands for an event: its first embedded image or, when that image
 * cannot be used, a calendar page.
 */
import { ImageServiceType } from '../constants';
import { KitCalendarIcon } from '../controls/KitCalendarIcon';
import { Picture } from '../images/Picture';
import { KitRadius } from '../tokens';
import { createImageUrl, parseImageUrl } from '../utilities/images';

const size = 36;

export interface KitEventIconProps {
  event: {
    start_at?: string;
    timezone?: string | null;
    _embedded?: { images?: { id: string | number; updated_at?: string | null }[] };
  };
}

/** An event's picture, or a calendar icon with its date when it has none. */
export function KitEventIcon({ event }: KitEventIconProps) {
  const image = event._embedded?.images?.[0];
  // An image without `updated_at` counts as no picture even though it has an id, so `{ id: 7 }`
  // alone leads to the calendar page.
  if (!image?.updated_at)
    return <KitCalendarIcon date={event.start_at} timezone={event.timezone} />;
  return (
    <Picture
      accessibilityLabel=""
      source={parseImageUrl(createImageUrl(image.id), size, size, ImageServiceType.ImageJpeg)}
      style={{ width: size, height: size, borderRadius: KitRadius.m }}
    />
  );
}
