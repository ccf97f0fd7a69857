/*
 * Hands analytics events to the native shell, with fixed event names for button and item presses;
 * the fallback only warns in the console.
 */
import { tellShell } from '../askShell';

/** Sends an analytics event through the native shell. */
export const logEvent = (name: string, parameters?: Record<string, unknown>) =>
  tellShell(
    shell => shell.logEvent(name, parameters),
    () => console.warn(`Could not log event: ${name}`),
  );

export const logButtonPressEvent = (action: string) =>
  logEvent('button_press', { button_action: action });

export const logItemPressEvent = (action: string) =>
  logEvent('item_press', { item_action: action });
