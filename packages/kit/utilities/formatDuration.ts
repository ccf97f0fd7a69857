const twoDigits = (count: number) => String(Math.floor(count)).padStart(2, '0');

/** Formats seconds as "45:00", and with hours and days if needed: "01:02:05". */
export function formatDuration(seconds = 0) {
  const length = Math.max(0, seconds);
  const minute = 60;
  const hour = 60 * minute;
  const day = 24 * hour;
  return [
    length >= day && length / day,
    length >= hour && (length / hour) % 24,
    (length / minute) % 60,
    length % 60,
  ]
    .filter(part => part !== false)
    .map(twoDigits)
    .join(':');
}
