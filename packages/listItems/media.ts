/*
 * Maps media items to list rows of two kinds: one opens the item's page, the other plays its
 * audio. Both build on the same shared fields and then add their own subtitle, picture and action.
 * Playback rules stay in `mediaItem`, so the saved-state key follows the same broadcast checks as
 * the audio URL.
 */
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dateFormats, dateFormatterUTC } from '~/kit/dates';
import { getEnvironment } from '~/kit/environment';
import { joinParts, type ListItem } from '~/kit/rows/ListItem';
import { EActionHandlers } from '~/kit/ShellAction';
import { formatReferences } from '~/kit/utilities/scripture';

import { getAudioPlaybackUrl, getMediaDetailAction, type PlayableItem } from './mediaItem';

interface Link {
  href?: string;
}

interface Outputs<Name extends string> {
  _embedded?: Partial<Record<Name, { duration?: number }[]>>;
}

interface MediaItem {
  id?: string;
  short_code?: string;
  title?: string;
  subtitle?: string;
  /** In UTC. Only the day is shown. */
  date?: string | null;
  speaker?: string | null;
  scriptures?: string[] | null;
  _embedded?: PlayableItem['_embedded'] & {
    images?: {
      average_color_hex?: string;
      vibrant_color_hex?: string;
      _links?: { related?: Link; dynamic?: Link };
    }[];
    audio?: Outputs<'audio-outputs'> | null;
    video?: Outputs<'video-outputs'> | null;
    broadcast?: ListItem['broadcast'] | null;
  };
}

/**
 * Later images are ignored. Each row picks its own link of this one: `dynamic` for the page,
 * `related` for the audio.
 */
const imageOf = (item: MediaItem) => item._embedded?.images?.[0];

const dateAndSpeaker = ({ date, speaker }: MediaItem) =>
  joinParts([date && dateFormatterUTC(date, dateFormats.longDay), speaker]);

/**
 * The duration of the first audio output wins, even if it is 0; the video's is used only if that
 * is null or missing. `savedStateKey` can change with the broadcast: a simulated live stream
 * without external audio uses its short code while scheduled or live, and the URL of its own audio
 * once it has ended.
 */
function common(item: MediaItem): ListItem {
  const { audio, video } = item._embedded ?? {};
  return {
    id: item.id,
    shortCode: item.short_code,
    title: item.title,
    scriptures: formatReferences(item.scriptures),
    averageHexColor: imageOf(item)?.average_color_hex,
    duration:
      audio?._embedded?.['audio-outputs']?.[0]?.duration ??
      video?._embedded?.['video-outputs']?.[0]?.duration,
    savedStateKey: getAudioPlaybackUrl(item) || item.short_code,
  };
}

/** A row that opens the page of a sermon, talk or stream. */
export function convertMediaItem(item: MediaItem): ListItem {
  const broadcast = item._embedded?.broadcast ?? undefined;
  // A missing status becomes an empty string, which isn't in the list, so items without a
  // broadcast show their date and speaker.
  const isUpcoming = ['scheduled', 'live'].includes(broadcast?.status ?? '');
  return {
    ...common(item),
    type: 'media-item',
    subtitle: isUpcoming ? item.subtitle : dateAndSpeaker(item),
    image: imageOf(item)?._links?.dynamic?.href,
    vibrantHexColor: imageOf(item)?.vibrant_color_hex,
    action: getMediaDetailAction({ shortCode: item.short_code }),
    broadcast,
  };
}

/** A row that plays the audio in the shell's player. */
export const convertAudioItem = (item: MediaItem, mode: 'default' | 'background'): ListItem => ({
  ...common(item),
  type: 'audio-item',
  subtitle: dateAndSpeaker(item),
  image: imageOf(item)?._links?.related?.href,
  action: {
    handler: EActionHandlers.Audio,
    authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
    url: `${getEnvironment().feedsService}/media-playlist/${item.id}`,
    mode,
  },
});
