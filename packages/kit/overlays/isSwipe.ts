/** Whether a pull down was far or fast enough. `speed` is in points per millisecond. */
export const isSwipe = (distance: number, speed: number) =>
  distance > 0 && (distance > 120 || speed > 0.5);
