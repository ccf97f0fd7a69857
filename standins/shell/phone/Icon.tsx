/** Line drawings on a square of 24 points. */
const drawings = {
  arrowLeft: 'M20 12H5M11 5l-7 7 7 7',
  chevronLeft: 'M15 4l-8 8 8 8',
  chevronDown: 'M5 9l7 7 7-7',
  close: 'M6 6l12 12M18 6L6 18',
  more: 'M5 12h.01M12 12h.01M19 12h.01',
  pause: 'M8.5 5v14M15.5 5v14',
  play: 'M8 5l11 7-11 7z',
};

/**
 * The `viewBox` scales the path to whatever size the styles give. Screen readers skip the drawing,
 * so a button with only an icon needs its own label.
 */
export function Icon({ name }: { name: keyof typeof drawings }) {
  return (
    <svg className={`icon icon-${name}`} viewBox="0 0 24 24" aria-hidden="true">
      <path d={drawings[name]} />
    </svg>
  );
}
