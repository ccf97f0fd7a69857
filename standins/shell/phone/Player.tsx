import { useEffect, useRef } from 'react';

import { element, setLarge, stop, togglePlayPause, usePlayer } from '../native/player';
import { Icon } from './Icon';

/** The media player. It fills the window, or is a bar above the tabs. */
export function Player({ isCovered }: { isCovered: boolean }) {
  const { entries, hasFailed, index, isLarge, isPlaying } = usePlayer();
  const entry = entries[index];
  if (!entry && !isLarge) return null;

  return (
    <section
      className={isLarge ? 'player large' : 'player'}
      aria-label="Player"
      inert={isCovered && !isLarge}>
      {isLarge && (
        <button aria-label="Make the player small" onClick={() => setLarge(false)}>
          <Icon name="chevronDown" />
        </button>
      )}
      <Picture hasControls={isLarge} />
      <button className="now-playing" disabled={isLarge} onClick={() => setLarge(true)}>
        <strong>{entry ? entry.title || 'Untitled' : 'Nothing is playing'}</strong>
        <span>{hasFailed ? 'This cannot be played.' : entry?.subtitle}</span>
      </button>
      {!isLarge && (
        <>
          <button aria-label={isPlaying ? 'Pause' : 'Play'} onClick={togglePlayPause}>
            <Icon name={isPlaying ? 'pause' : 'play'} />
          </button>
          <button aria-label="Stop" onClick={stop}>
            <Icon name="close" />
          </button>
        </>
      )}
    </section>
  );
}

function Picture({ hasControls }: { hasControls: boolean }) {
  const ref = useRef<HTMLDivElement>(null);

  useEffect(() => ref.current?.append(element), []);
  useEffect(() => {
    element.controls = hasControls;
  }, [hasControls]);

  return <div className="picture" ref={ref} />;
}
