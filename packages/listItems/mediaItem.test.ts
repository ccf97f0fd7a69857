/*
 * Checks which URL is played when an item has its own recording, an external one, both or neither.
 * The first table varies the broadcast, the second the lists inside a video.
 */
import { getAudioPlaybackUrl, getMediaDetailAction, getVideoPlaybackUrl } from './mediaItem';

const linked = (href?: string) => ({ _links: { related: { href } } });

const recorded = { audio: linked('own.mp3'), video: linked('own.m3u8') };
const external = { external_audio_url: 'other.mp3', external_m3u8_url: 'other.m3u8' };

// Every item here has both kinds of URL, so a row shows which one wins. With the unlisted status
// `paused`, a simulated live stream plays its own audio but still the external video.
test.each([
  [undefined, 'own.mp3', 'own.m3u8'],
  [{ simulated_live: false, status: 'live' }, 'own.mp3', 'own.m3u8'],
  [{ simulated_live: true, status: 'scheduled' }, 'other.mp3', 'other.m3u8'],
  [{ simulated_live: true, status: 'live' }, 'other.mp3', 'other.m3u8'],
  [{ simulated_live: true, status: 'ended' }, 'own.mp3', 'own.m3u8'],
  [{ simulated_live: true, status: 'on-demand' }, 'own.mp3', 'own.m3u8'],
  [{ simulated_live: true, status: 'paused' }, 'own.mp3', 'other.m3u8'],
])('with the broadcast %j, the audio is %s and the video is %s', (broadcast, audio, video) => {
  const item = { ...external, _embedded: { ...recorded, broadcast } };
  expect(getAudioPlaybackUrl(item)).toBe(audio);
  expect(getVideoPlaybackUrl(item)).toBe(video);
});

const outputs = [linked('output'), linked('second')];

// The video has no link of its own, so its lists decide. An empty list is skipped, but an entry
// without a link ends the search: the external video doesn't replace it.
test.each([
  ['its first playlist', { playlists: [linked('list')], 'video-outputs': outputs }, 'list'],
  ['its first output', { playlists: [], 'video-outputs': outputs }, 'output'],
  [
    'nothing, if its playlist has no link',
    { playlists: [{}], 'video-outputs': outputs },
    undefined,
  ],
  ['the external video', {}, 'other.m3u8'],
])('a video without its own URL plays %s', (_, _embedded, url) => {
  expect(getVideoPlaybackUrl({ ...external, _embedded: { video: { _embedded } } })).toBe(url);
});

test('an item without media has no playback URL, but its page opens', () => {
  expect(getAudioPlaybackUrl({})).toBeUndefined();
  expect(getVideoPlaybackUrl({})).toBeUndefined();
  // The missing short code becomes an empty string, which leaves the route ending in a slash.
  expect(getMediaDetailAction({})).toEqual({
    handler: 'nativeShell',
    moduleCommand: { route: '/media/d/' },
  });
});
