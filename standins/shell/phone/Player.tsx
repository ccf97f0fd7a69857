/*
 * Shows the state of the native player in one section that is either large or a small bar. The
 * buttons only call functions of the player module, and the new state comes back through
 * `usePlayer`. The media element itself lives outside React, and `Picture` takes it into the page.
 * The menu and Keld's overlay exist only while the player is large.
 */
import { useEffect, useRef, useState } from 'react';

import { onlyRoot } from '../address';
import { launchProps } from '../native/app';
import {
  element,
  setLarge,
  showControls,
  stop,
  switchAudioAndVideo,
  togglePlayPause,
  usePlayer,
} from '../native/player';
import { Icon } from './Icon';
import { RootView } from './RootView';

/** The media player. It fills the window, or is a bar above the tabs. */
export function Player({ isCovered }: { isCovered: boolean }) {
  const { canShrink, entries, hasControls, hasFailed, index, isLarge, isPlaying } = usePlayer();
  const entry = entries[index];
  // Without an entry the small bar vanishes, but the large player stays and says "Nothing is
  // playing".
  if (!entry && !isLarge) return null;

  return (
    <section
      className={`player ${isLarge ? 'large' : ''} ${hasControls ? '' : 'bare'}`}
      aria-label="Player"
      onPointerMove={showControls}
      onPointerDown={showControls}
      onFocus={showControls}
      inert={isCovered && !isLarge}>
      {isLarge && (
        <button
          aria-label="Make the player small"
          disabled={!canShrink}
          onClick={() => setLarge(false)}>
          <Icon name="chevronDown" />
        </button>
      )}
      <Picture hasControls={isLarge && hasControls} />
      <button className="now-playing" disabled={isLarge} onClick={() => setLarge(true)}>
        <strong>{entry ? entry.title || 'Untitled' : 'Nothing is playing'}</strong>
        <span>{hasFailed ? 'This cannot be played.' : entry?.subtitle}</span>
      </button>
      {isLarge && <Menu />}
      {isLarge && !onlyRoot && <Overlay />}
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

/**
 * Holds the one shared media element. React knows only the empty `div`, so a render never
 * recreates the element, and a later mount moves the same one into its new `div`.
 */
function Picture({ hasControls }: { hasControls: boolean }) {
  const ref = useRef<HTMLDivElement>(null);

  useEffect(() => ref.current?.append(element), []);
  useEffect(() => {
    element.controls = hasControls;
  }, [hasControls]);

  return <div className="picture" ref={ref} />;
}

/** The "•••" menu, to which a callout of the overlay points. */
function Menu() {
  const { isVideo } = usePlayer();
  return (
    <>
      <button id="player-menu-button" aria-label="More" popoverTarget="player-menu">
        <Icon name="more" />
      </button>
      <div id="player-menu" popover="auto">
        <button popoverTarget="player-menu" onClick={switchAudioAndVideo}>
          {isVideo ? 'Audio only' : 'Show the video'}
        </button>
      </div>
    </>
  );
}

/** Keld's transparent root over the player. */
function Overlay() {
  // The initializer runs once per mount, so `props` stays the same object. `RootView` has it as a
  // dependency of its effect, and a new object on each render would end the root and run it again.
  const [props] = useState(launchProps);
  return (
    <div className="player-overlay">
      <RootView id="player-overlay" root="PlayerOverlay" props={props} />
    </div>
  );
}
