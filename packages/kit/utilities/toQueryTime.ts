/** A time for the filters of a service, to the second: "2027-01-31T09:00:00Z". Default: now. */
export const toQueryTime = (time = Date.now()) => new Date(time).toISOString().replace(/\.\d+/, '');
