import type { MediaLength } from './media-length.ts';

/** These functions make long media out of the short files in `media-files/`. Times are in seconds. */

/** The video's length, after which it begins again. */
const loopLength = 24;

/**
 * A playlist that repeats its segments or its subtitles. A live one has no end, and grows with the
 * clock.
 */
export function repeatPlaylist(playlist: string, { seconds, isLive }: MediaLength) {
  const entries = [...playlist.matchAll(/#EXTINF:([\d.]+),\n(.+)/g)];
  // one file contains the subtitles of the whole video
  if (entries.length === 1)
    return playlist.replaceAll(String(loopLength), String(Math.ceil(seconds)));

  const [head] = playlist.split('#EXTINF');
  const segmentLength = Number(entries[0][1]);
  const count = (isLive ? Math.floor : Math.round)(seconds / segmentLength);
  const segments = Array.from({ length: count }, (_, index) => {
    const [segment] = entries[index % entries.length];
    const isNewLoop = index > 0 && index % entries.length === 0;
    return (isNewLoop ? '#EXT-X-DISCONTINUITY\n' : '') + segment;
  });
  return [
    head.trim().replace('TYPE:VOD', isLive ? 'TYPE:EVENT' : 'TYPE:VOD'),
    ...segments,
    ...(isLive ? [] : ['#EXT-X-ENDLIST']),
    '',
  ].join('\n');
}

const toText = (time: number) => new Date(time * 1000).toISOString().slice(11, 23);
const toSeconds = (time: string) => Date.parse(`1970-01-01T${time}Z`) / 1000;

/** Subtitles that begin again whenever the video does. */
export function repeatSubtitles(file: string, seconds: number) {
  const [head, ...cues] = file.trim().split('\n\n');
  const loops = Math.ceil(seconds / loopLength);
  const repeated = Array.from({ length: loops }, (_, loop) =>
    cues.map(cue =>
      cue.replaceAll(/\d\d:\d\d:\d\d\.\d{3}/g, time => toText(toSeconds(time) + loop * loopLength)),
    ),
  );
  return [head, ...repeated.flat(), ''].join('\n\n');
}

const bytesPerSecond = 8000; // 64 kbit/s

/** A long piece of music: the sound of the file, again and again. */
export function repeatSong(file: Buffer, seconds: number) {
  // the file begins with its title and a frame that contains its length
  const firstSound = file.indexOf(Buffer.from([0xff, 0xfb]), file.indexOf('Info'));
  return Buffer.alloc(Math.round(seconds * bytesPerSecond), file.subarray(firstSound));
}
