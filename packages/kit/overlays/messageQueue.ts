import { useSyncExternalStore } from 'react';

import { createEmitter } from '../emitter';

/** Where messages can show: above a root, or above a sheet that covers the whole screen. */
export interface MessagePlace {
  /** The shell's id of the root's screen. */
  componentId?: string;
  isOnSheet?: boolean;
}

interface State {
  /** The oldest first. */
  messages: RootMessage[];
  /** The one in front last. */
  places: MessagePlace[];
}

/** Shared by all roots, because a root can unmount while its message is still shown. */
let state: State = { messages: [], places: [] };
const events = createEmitter<{ changed: void }>();

function change(changes: Partial<State>) {
  state = { ...state, ...changes };
  events.emit('changed');
}

const subscribe = (listener: () => void) => events.listen('changed', listener);

let count = 0;

/** A message of `KitSnack`. It is also the handle with which the caller can hide it. */
export class RootMessage {
  readonly key = ++count;

  constructor(
    readonly text: string,
    readonly duration: number,
  ) {}

  /** Replaces the same message, if it is still there. */
  show() {
    const others = state.messages.filter(({ text }) => text !== this.text);
    change({ messages: [...others, this] });
  }

  remove() {
    change({ messages: state.messages.filter(message => message !== this) });
  }
}

export function addPlace(place: MessagePlace) {
  // a sheet that is open from the start is added before its root, but is above it
  const isAbove = (other: MessagePlace) =>
    !place.isOnSheet && other.isOnSheet && other.componentId === place.componentId;
  const others = state.places.filter(other => !isAbove(other));
  change({ places: [...others, place, ...state.places.filter(isAbove)] });
  return () => change({ places: state.places.filter(other => other !== place) });
}

/** Shows the messages on this screen of the shell from now on, above its sheets. */
export function bringToFront(componentId: string) {
  const isThere = (place: MessagePlace) => place.componentId === componentId;
  const others = state.places.filter(place => !isThere(place));
  change({ places: [...others, ...state.places.filter(isThere)] });
}

/** All messages while this place is in front, otherwise none. */
export function useMessagesAt(place: MessagePlace) {
  const { messages, places } = useSyncExternalStore(subscribe, () => state);
  return places.at(-1) === place ? messages : [];
}
