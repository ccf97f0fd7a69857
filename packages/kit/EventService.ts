import { createEmitter } from './emitter';

/** Events between the screens and background tasks of one process. */
export const EVENT_SERVICE_EVENTS = {
  CHECK_IN_AUTHORIZATION_CHANGED: 'check-in-authorization-changed',
  CHECK_IN_DEVICE_DELETED: 'check-in-device-deleted',
  UPDATED_MEDIA_PLAY_RESOURCE: 'updated-media-play-resource',
} as const;

/** The sender of an `UPDATED_MEDIA_PLAY_RESOURCE` event. */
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
