/** The key of all data that the pages of a donor's account load. See `invalidate`. */
export const accountLoads = 'giving-account';
