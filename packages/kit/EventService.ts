import { createEmitter } from './emitter';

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

const events = createEmitter<Record<EventName, any>>();

export const EventService = {
  dispatch: (event: EventName, payload?: unknown) => events.emit(event, payload),
  addListener: events.listen,
};
