import type { ShellEvent } from '~/kit/ShellData';

/** The analytics events that Keld has sent to the web app, oldest first. */
export const analyticsEvents: ShellEvent[] = [];
