import { type RefObject, useEffect, useEffectEvent } from 'react';

import { tracksOf } from './openMedia';

/**
 * Reports the subtitles of the current position. The browser would draw them itself, but at the lower
 * edge, where the controls cover them.
 */
export function useSubtitleText(
  video: RefObject<HTMLVideoElement | null>,
  report: (text: string) => void,
) {
  const reportText = useEffectEvent(report);
  useEffect(() => {
    const element = video.current!;
    const { textTracks } = element;
    const update = () => {
      const cues = tracksOf(element)
        .filter(({ mode }) => mode === 'hidden')
        .flatMap(({ activeCues }) => Array.from((activeCues ?? []) as ArrayLike<VTTCue>));
      reportText(cues.map(plainText).join('\n'));
    };
    const follow = () =>
      tracksOf(element).forEach(track => track.addEventListener('cuechange', update));
    follow();
    textTracks.addEventListener('addtrack', follow);
    textTracks.addEventListener('change', update);
    return () => {
      tracksOf(element).forEach(track => track.removeEventListener('cuechange', update));
      textTracks.removeEventListener('addtrack', follow);
      textTracks.removeEventListener('change', update);
    };
  }, [video]);
}

/** The text without its markup, such as the name of the speaker. */
const plainText = (cue: VTTCue) => cue.getCueAsHTML().textContent ?? '';
