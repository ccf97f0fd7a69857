import type { MediaPlaybackState } from '~/kit/PlatformBridge';
import { FetchMediaPlayByUserAndMediaItem, FetchUserProfile } from '~/media/mediaPlays';
import { MEDIA_FORMAT, MediaPlayService } from '~/media/MediaPlayService';
import type { MediaItem } from '~/media/mediaRecords';
import { MediaItemService } from '~/service/MediaItemService';

/** A service has given no usable answer. It may do so later. */
export class NoAnswer extends Error {}

async function FetchMediaItemByShortCode(
  appKey: string,
  shortCode: string,
): Promise<MediaItem | undefined> {
  const filters = [['short_code', shortCode]] as const;
  const { ok, body } = await MediaItemService.getAll({ appKey, filters });
  // a public Wi-Fi may respond with its own sign-in page
  if (!ok || typeof body !== 'object') throw new NoAnswer('failed to get media item');
  return body._embedded['media-items'][0];
}

/** Loads the item, the signed-in user's id, and their play of the item. The play is null if there is none. */
export async function loadPlayback(appKey: string, shortCode: string) {
  const [item, user] = await Promise.all([
    FetchMediaItemByShortCode(appKey, shortCode),
    FetchUserProfile(appKey),
  ]);
  const userId = user?.userID;
  if (!item || !userId) throw new NoAnswer('the item or the user is unknown');
  const query = { appKey, userId, mediaItemId: item.id };
  const play = await FetchMediaPlayByUserAndMediaItem(query).catch(error => {
    throw new NoAnswer(error.message);
  });
  return { item, userId, play };
}

/** Returns null while the player doesn't know the duration. */
export async function CreateMediaPlayResource(
  report: MediaPlaybackState,
  userId: string,
  itemId: string,
) {
  const { appKey, durationMsec: duration = 0, positionMsec: position = 0 } = report;
  if (!duration || position > duration) return null;
  const data = {
    app_key: appKey,
    duration_ms: duration,
    play_count: 1,
    progress_ms: position,
    last_media_format: MEDIA_FORMAT.VIDEO,
    _embedded: { 'end-user': { id: userId }, 'media-item': { id: itemId } },
  };
  const { body } = await MediaPlayService.create({ appKey, data });
  // the service may have created it although the response was lost: the next attempt looks for it
  if (!body?.id) throw new NoAnswer('failed to create media play');
  return body;
}
