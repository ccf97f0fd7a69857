/*
 * Lists calls as lines of text that can be filtered. The filter runs on the finished text, so it
 * finds arguments as well as names, in upper or lower case.
 */
import { useState } from 'react';

import type { Call } from '../native/bridge';

/**
 * An argument without a JSON form, such as undefined, leaves a gap: `open(1, undefined)` becomes
 * `open(1, )`.
 */
const toText = ({ args, name }: Call) =>
  `${name}(${args.map(arg => JSON.stringify(arg)).join(', ')})`;

/** All calls of the bridge, newest first. */
export function Log({ calls, onClear }: { calls: Call[]; onClear: () => void }) {
  const [filter, setFilter] = useState('');
  const wanted = filter.toLowerCase();
  const lines = calls.map(toText).filter(line => line.toLowerCase().includes(wanted));

  // Keys are given before the list is reversed, so a line keeps its key when a newer call is
  // appended to `calls`.
  return (
    <section className="log" aria-label="Calls">
      <header>
        <h2>Calls</h2>
        <input
          type="search"
          placeholder="Filter"
          aria-label="Filter calls"
          value={filter}
          onChange={event => setFilter(event.target.value)}
        />
        <button onClick={onClear}>Clear</button>
      </header>
      <ol reversed tabIndex={0} aria-label="Newest first">
        {lines.map((line, index) => <li key={index}>{line}</li>).reverse()}
      </ol>
      {lines.length === 0 && <p>{filter ? 'No call matches.' : 'No calls yet.'}</p>}
    </section>
  );
}
