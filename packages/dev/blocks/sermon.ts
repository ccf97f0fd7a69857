/*
 * Holds the texts of one sermon and makes the round buttons that go with it. The note button
 * carries a link to a template for its media item, and the share button a short link with a text.
 */
import { encode } from 'js-base64';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import type { ShellAction } from '~/kit/ShellAction';

import { shortLink } from './parts';

/** A sermon that several sample pages show. */

export const title = 'When the Fig Tree Does Not Blossom Any More';

export const speaker = 'Hannah Okafor';

/**
 * The text test marks up "every", "bare" and "the stalls are empty" in here, so these words have
 * to stay.
 */
export const description =
  'Habakkuk has every reason to give up. The fields are bare, the stalls are empty, and the answer he waits for does not come. What he does next has carried people through hard winters ever since: he sings. We read his song line by line, and ask what it takes to mean it when nothing has changed yet.';

const takeNote = (mediaItemId: string): ShellAction => {
  // The service gets the type and the id in a single path segment: first written as JSON, then
  // encoded as Base64.
  const media = encode(JSON.stringify({ type: 'media-item', uuid: mediaItemId }));
  return {
    handler: 'note',
    url: `https://notes.example.org/feeds/v1/CHURCH/notes/templates/media/${media}`,
    authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
  };
};

export const noteButton = (buttonTitle: string, mediaItemId = 'my-shepherd') => ({
  type: 'default',
  title: buttonTitle,
  icon: 'edit',
  action: takeNote(mediaItemId),
});

/**
 * Called without an argument, it shares the sermon's title.
 */
export const shareButton = (shareBody = title) => ({
  type: 'default',
  title: 'Share',
  icon: 'share',
  action: { handler: 'share', shareUrl: shortLink, shareBody },
});

export const downloadButton = {
  type: 'mediaDownload',
  playlistUrl: 'https://json.example.org/playlists/fig-tree.json',
  downloadKey: 'https://media.example.org/fig-tree.mp3',
};
