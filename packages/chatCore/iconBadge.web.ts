/**
 * Does nothing, so shared code can call it in browsers too.
 */
export const setIconBadge = async (_count: number) => {};
