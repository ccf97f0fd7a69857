/** The codes for a channel that the user may not read, and for one that doesn't exist. */
const refusals = [400108, 400201];

/** Whether the chat service has refused a request. Another attempt would end the same. */
export const isRefused = (error: Error & { code?: number }) => refusals.includes(error.code ?? 0);
