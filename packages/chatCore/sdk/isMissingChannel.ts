/** The codes for a channel that the user may not read, and for one that doesn't exist. */
const refusals = [400108, 400201];

/** Whether a request has failed because the user may not read the channel, or because it doesn't exist. */
export const isMissingChannel = (error: Error & { code?: number }) =>
  refusals.includes(error.code ?? 0);
