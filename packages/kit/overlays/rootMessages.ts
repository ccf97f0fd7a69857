import { useSyncExternalStore } from 'react';

import { createEmitter } from '../emitter';

/** Where messages can show: above a root, or above a sheet that covers the whole screen. */
export interface MessagePlace {
  /** the id by which the shell names the root's screen */
  componentId?: string;
  isOnSheet?: boolean;
}

interface State {
  /** the oldest first */
  messages: RootMessage[];
  /** the one in front last */
  places: MessagePlace[];
}

/** The whole process shares the messages, for its roots come and go while one is read. */
let state: State = { messages: [], places: [] };
const events = createEmitter<{ changed: void }>();

function change(changes: Partial<State>) {
  state = { ...state, ...changes };
  events.emit('changed');
}

const subscribe = (listener: () => void) => events.listen('changed', listener);

let count = 0;

/** A message of `KitSnack`. It is also the handle by which its caller can take it away. */
export class RootMessage {
  readonly key = ++count;

  constructor(
    readonly text: string,
    readonly duration: number,
  ) {}

  show() {
    change({ messages: [...state.messages, this] });
  }

  remove() {
    change({ messages: state.messages.filter(message => message !== this) });
  }
}

export function addPlace(place: MessagePlace) {
  // a sheet that is open from the start comes here before its root, but lies above it
  const isAbove = (other: MessagePlace) =>
    !place.isOnSheet && other.isOnSheet && other.componentId === place.componentId;
  const others = state.places.filter(other => !isAbove(other));
  change({ places: [...others, place, ...state.places.filter(isAbove)] });
  return () => change({ places: state.places.filter(other => other !== place) });
}

/** People look at this screen of the shell now, and at what lies over it. */
export function bringToFront(componentId: string) {
  const isThere = (place: MessagePlace) => place.componentId === componentId;
  const others = state.places.filter(place => !isThere(place));
  change({ places: [...others, ...state.places.filter(isThere)] });
}

/** The messages of a place: all, or none while another is in front. */
export function useMessagesAt(place: MessagePlace) {
  const { messages, places } = useSyncExternalStore(subscribe, () => state);
  return places.at(-1) === place ? messages : [];
}
