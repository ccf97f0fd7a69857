/** Far enough down, or fast enough; the speed is in points a millisecond. */
export const isSwipe = (distance: number, speed: number) =>
  distance > 0 && (distance > 120 || speed > 0.5);
