/*
 * Draws the display of a car from a snapshot of its screen, and passes each press back to the
 * shell. `Car` shows either the player or a list of rows below a common header. Nothing here
 * changes the screen itself: a press calls the shell, and the result appears when the parent
 * passes a newer snapshot. Only the text in the search field is kept locally.
 */
import { type FormEvent, useState } from 'react';

import type { CarRow, CarScreen } from '../native/car/screen';
import type { Shell } from '../phone/start';

/**
 * The workbench reads both parts in the same update, so the list and the player describe the same
 * moment.
 */
export interface CarState {
  screen: CarScreen;
  playing: ReturnType<Shell['nowPlaying']>;
}

/** The screen of a car, which the phone is plugged into. */
export function Car({ shell, screen, playing }: CarState & { shell: Shell }) {
  // `back` and `search` are handed on as bare functions, so they can't depend on `this`. `search`
  // can be absent, and then the header has no search field.
  const { car } = shell;
  return (
    <section className="car" aria-label="Car">
      <header>
        {screen.canGoBack && (
          <button aria-label="Back" onClick={car.back}>
            ‹
          </button>
        )}
        {screen.tabs.length > 0 ? (
          screen.tabs.map((title, index) => (
            <button
              key={title}
              aria-current={index === screen.tab ? 'page' : undefined}
              onClick={() => car.openTab(index)}>
              {title}
            </button>
          ))
        ) : (
          <h2>{screen.isNowPlaying ? 'Now playing' : screen.title}</h2>
        )}
        {car.search && <Search onSearch={car.search} />}
      </header>
      {screen.isNowPlaying ? (
        <NowPlaying playing={playing} shell={shell} />
      ) : (
        <Rows screen={screen} shell={shell} />
      )}
    </section>
  );
}

/**
 * An empty list isn't drawn as an empty `ul`: the screen brings its own title and text for that
 * case.
 */
function Rows({ screen, shell }: { screen: CarScreen; shell: Shell }) {
  if (!screen.items.length) {
    return (
      <p role="status">
        <strong>{screen.emptyTitle}</strong>
        {screen.emptyText}
      </p>
    );
  }
  // The index is what `press` receives, so the rows must keep the order of `screen.items`. Sorting
  // or filtering them here would open the wrong item.
  return (
    <ul>
      {screen.items.map((item, index) => (
        <li key={index}>
          <Row item={item} onPress={() => shell.car.press(index)} />
        </li>
      ))}
    </ul>
  );
}

/**
 * `aria-current` becomes undefined instead of false, which leaves the attribute out. A progress of
 * 0 draws no bar, while 0.4 fills it to 40%, because a `progress` element without `max` ends at 1.
 */
const Row = ({ item, onPress }: { item: CarRow; onPress: () => void }) => (
  <button onClick={onPress} aria-current={item.isPlaying || undefined}>
    {item.image && <img src={item.image} alt="" />}
    <span>
      <strong>{item.title}</strong>
      {item.subtitle}
      {item.progress ? <progress value={item.progress} aria-label="Played" /> : null}
    </span>
    {item.hasChildren && <i aria-hidden="true">›</i>}
    {item.isPlaying && <i aria-hidden="true">♪</i>}
  </button>
);

/**
 * The deltas are in milliseconds, so 15_000 is 15 seconds. A failure replaces the subtitle but
 * leaves the title and the buttons in place.
 */
function NowPlaying({ playing, shell }: Pick<CarState, 'playing'> & { shell: Shell }) {
  const { title, subtitle, picture, isPlaying, hasFailed } = playing;
  return (
    <div className="now-playing-in-car">
      {picture && <img src={picture} alt="" />}
      <strong>{title ?? 'Loading...'}</strong>
      <span>{hasFailed ? 'This cannot be played.' : subtitle}</span>
      <div>
        <button
          aria-label="Rewind 15 seconds"
          onClick={() => shell.bridge.seekPlayerWithDelta(-15_000)}>
          −15
        </button>
        <button
          aria-label={isPlaying ? 'Pause' : 'Play'}
          onClick={() => shell.bridge.togglePlayPause()}>
          {isPlaying ? '❚❚' : '▶'}
        </button>
        <button
          aria-label="Forward 15 seconds"
          onClick={() => shell.bridge.seekPlayerWithDelta(15_000)}>
          +15
        </button>
      </div>
    </div>
  );
}

/**
 * Sends the query without outer spaces: " grace " arrives as "grace", and a blank field sends
 * nothing. The text stays in the field afterwards.
 */
function Search({ onSearch }: { onSearch: (query: string) => void }) {
  const [query, setQuery] = useState('');
  const submit = (event: FormEvent) => {
    // Without this, the browser would submit the form itself and reload the workbench, phone
    // included.
    event.preventDefault();
    if (query.trim()) onSearch(query.trim());
  };
  return (
    <form onSubmit={submit}>
      <input
        type="search"
        aria-label="Search in the car"
        placeholder="Search"
        value={query}
        onChange={event => setQuery(event.target.value)}
      />
    </form>
  );
}
