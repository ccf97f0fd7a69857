import { logError } from './crashReporter';

/**
 * Creates an emitter for events inside this process. The type lists the events, each with its
 * payload: `createEmitter<{ renamed: string; closed: void }>()`.
 */
export function createEmitter<Payloads extends object>() {
  type Event = keyof Payloads;
  interface Subscription {
    event: Event;
    listener(payload: unknown): void;
    label: string;
  }

  const subscriptions = new Set<Subscription>();

  return {
    /** Calls all listeners before it returns, even if one of them throws. */
    emit<Name extends Event>(
      event: Name,
      ...[payload]: Payloads[Name] extends void ? [] : [payload: Payloads[Name]]
    ) {
      for (const subscription of [...subscriptions]) {
        if (subscription.event !== event) continue;
        try {
          subscription.listener(payload);
        } catch (error) {
          const label = `listener of ${String(event)}: ${subscription.label}`;
          console.error(label, error);
          logError(error, { tags: { label } });
        }
      }
    },

    /** Returns a function that removes the listener. Error reports contain the label. */
    listen<Name extends Event>(
      event: Name,
      listener: (payload: Payloads[Name]) => void,
      label = 'unknown',
    ) {
      const subscription = { event, listener, label } as Subscription;
      subscriptions.add(subscription);
      return () => void subscriptions.delete(subscription);
    },

    getEventsWithListeners: () => new Set([...subscriptions].map(({ event }) => event)),
  };
}
