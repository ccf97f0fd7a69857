import debug from 'debug';

const log = debug('umo:kit:EventService');

/** What screens and background work of one process tell each other. */
export const EVENT_SERVICE_EVENTS = {
  CHECK_IN_AUTHORIZATION_CHANGED: 'check-in-authorization-changed',
  CHECK_IN_DEVICE_DELETED: 'check-in-device-deleted',
  UPDATED_MEDIA_PLAY_RESOURCE: 'updated-media-play-resource',
} as const;

/** Who changed a record of play progress. */
export const EVENT_SERVICE_SOURCE = {
  TRACK_MEDIA_PROGRESS: 'track-media-progress',
  PLAYER_OVERLAY: 'player-overlay',
} as const;

type EventName = (typeof EVENT_SERVICE_EVENTS)[keyof typeof EVENT_SERVICE_EVENTS];
type Listener = (payload?: any) => void;

const listeners = new Map<EventName, Map<symbol, Listener>>();

export const EventService = {
  dispatch(event: EventName, payload?: unknown) {
    for (const [key, listener] of [...(listeners.get(event) ?? [])]) {
      try {
        listener(payload);
      } catch (error) {
        log(`listener of ${event} failed: ${key.description}`, error);
      }
    }
  },

  /** Listens until the returned function is called. The label names the listener in the debug log. */
  addListener(event: EventName, listener: Listener, label?: string) {
    const key = Symbol(label);
    if (!listeners.has(event)) listeners.set(event, new Map());
    listeners.get(event)!.set(key, listener);
    return () => {
      listeners.get(event)!.delete(key);
    };
  },
};
