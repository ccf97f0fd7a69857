import type { Scope } from '../sentRequests';

/** Whose pledge it is, and for what: the fund, because the page that thanks for a pledge knows only this. */
export const pledgeScope = (fundId = '', userId?: string): Scope => ['pledge', fundId, userId];
