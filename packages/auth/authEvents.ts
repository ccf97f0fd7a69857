import { createEmitter } from '~/kit/emitter';

export const authEvents = createEmitter<{
  /** Tokens were added, renewed or removed. */
  AuthorizationChanged: void;
  /** The user has signed out, or another one has signed in. Comes before the event above. */
  UserLeft: void;
}>();
