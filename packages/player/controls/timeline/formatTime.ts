/*
 * Turns seconds into clock text, in one form for tooltips and another for the timestamps.
 */
import { formatDuration } from '~/kit/utilities/formatDuration';

const twoDigits = (count: number) => String(count).padStart(2, '0');

/** "0:05", "1:02:05", "25:01:01". */
export function formatTooltipDuration(seconds = 0) {
  const total = Math.max(0, Math.floor(seconds));
  const hours = Math.floor(total / 3600);
  const minutes = Math.floor(total / 60) % 60;
  const rest = twoDigits(total % 60);
  return hours ? `${hours}:${twoDigits(minutes)}:${rest}` : `${minutes}:${rest}`;
}

/** "00:05", "1:02:05", "01:01:01:01". */
export function formatTimeDurationHMS(seconds = 0) {
  // Only a text of three parts loses a leading zero: "01:02:05" becomes "1:02:05", while "00:05"
  // stays.
  const text = formatDuration(seconds);
  return text.split(':').length === 3 ? text.replace(/^0/, '') : text;
}
