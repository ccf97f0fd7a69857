/** Failures that are not reported as crashes: no response, no access, not found, too many requests. */
// eslint-disable-next-line no-restricted-syntax -- only for the log
export const excludedStatusCodes: readonly (number | undefined)[] = [0, 404, 429, 401, 403];
