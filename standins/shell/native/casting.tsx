/*
 * Simulates a television whose connection is toggled by the cast button. While it is connected,
 * the hook hands out a receiver, and loading a URL there only adds an entry to the call log.
 */
import type { SimulatedCasting } from '~/kit/casting/casting.web';

import { createStore } from '../store';
import { calls } from './bridge';
import { notifyWorkbench } from './workbench';

/** A television nearby. The log of the workbench shows what it plays. */
const television = createStore({ isConnected: false });

function play(contentUrl: string) {
  calls.push({ name: 'castToTelevision', args: [contentUrl] });
  notifyWorkbench();
}

/**
 * A single object, so components get the same reference on each render while connected.
 */
const receiver = { load: play };

export const casting: SimulatedCasting = {
  CastButton({ color }) {
    const { isConnected } = television.useState();
    return (
      <button
        aria-label="Cast to the television"
        aria-pressed={isConnected}
        onClick={() => television.set({ isConnected: !isConnected })}
        style={{ padding: 0, border: 0, background: 'none', color }}>
        <svg width="24" height="24" fill="none" stroke="currentColor" strokeWidth="2">
          <path
            d="M3 8V5H21V19H14M3 12a7 7 0 0 1 7 7M3 16a3 3 0 0 1 3 3"
            fill={isConnected ? 'currentColor' : undefined}
          />
        </svg>
      </button>
    );
  },
  // Subscribes to the store, so a press on the button rerenders the components that use this hook.
  useCastReceiver: () => (television.useState().isConnected ? receiver : undefined),
};
