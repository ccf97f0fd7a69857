/*
 * Draws the active cues of a video's hidden text tracks as React Native text. Cue and track events
 * run one function that collects the text, and an empty text renders nothing.
 */
import { type RefObject, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitRadius, KitSpacing } from '~/kit/tokens';

import { tracksOf } from './openMedia';

/**
 * The subtitles of a browser's video. The browser would draw them at the lower edge, where the
 * controls cover them.
 */
export function Subtitles({ video }: { video: RefObject<HTMLVideoElement | null> }) {
  const [lines, setLines] = useState('');

  useEffect(() => {
    const element = video.current!;
    const { textTracks } = element;
    const update = () => {
      // Only hidden tracks count: they still keep their cues up to date, but the browser doesn't
      // draw them, so no line appears twice.
      const cues = tracksOf(element)
        .filter(({ mode }) => mode === 'hidden')
        .flatMap(({ activeCues }) => Array.from((activeCues ?? []) as ArrayLike<VTTCue>));
      setLines(cues.map(plainText).join('\n'));
    };
    // Runs again for each added track. Tracks that it already follows don't get a second listener,
    // as the browser ignores the same one.
    const follow = () =>
      tracksOf(element).forEach(track => track.addEventListener('cuechange', update));
    follow();
    textTracks.addEventListener('addtrack', follow);
    // A changed track mode may send no cue event, so without this, old lines could stay after
    // subtitles are turned off.
    textTracks.addEventListener('change', update);
    return () => {
      tracksOf(element).forEach(track => track.removeEventListener('cuechange', update));
      textTracks.removeEventListener('addtrack', follow);
      textTracks.removeEventListener('change', update);
    };
  }, [video]);

  if (!lines) return null;
  return (
    <View style={styles.area} pointerEvents="none">
      <View style={styles.box}>
        <KitText white semiBold center style={styles.text}>
          {lines}
        </KitText>
      </View>
    </View>
  );
}

/** The text of a subtitle without its markup, such as the name of the speaker. */
const plainText = (cue: VTTCue) => cue.getCueAsHTML().textContent ?? '';

const styles = StyleSheet.create({
  area: { position: 'absolute', right: 0, bottom: '16%', left: 0, alignItems: 'center' },
  box: {
    maxWidth: '86%',
    paddingHorizontal: KitSpacing.m,
    paddingVertical: KitSpacing.xs,
    borderRadius: KitRadius.s,
    backgroundColor: '#000000b3',
  },
  text: { fontSize: 18, lineHeight: 25 },
});
