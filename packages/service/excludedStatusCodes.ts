/** Failures that are not reported as crashes: no response, no access, not found, too many requests. */
export const excludedStatusCodes: readonly (number | undefined)[] = [0, 404, 429, 401, 403];
