/** What the token store tells the rest of the process. */
export type AuthEvent =
  /** Tokens came, were renewed, or went. */
  | 'AuthorizationChanged'
  /** The former user is gone: signed out, or followed by another one. Precedes the event above. */
  | 'UserLeft';

interface Listener {
  context: string;
  callback: () => void;
}

const listeners = new Map<AuthEvent, Listener[]>();

export function dispatch(event: AuthEvent) {
  for (const { callback } of [...(listeners.get(event) ?? [])]) callback();
}

/** Listens until the returned function is called. */
export function addListener(event: AuthEvent, callback: () => void, context = 'unknown') {
  const listener = { context, callback };
  listeners.set(event, [...(listeners.get(event) ?? []), listener]);
  return () => {
    listeners.set(
      event,
      listeners.get(event)!.filter(other => other !== listener),
    );
  };
}
