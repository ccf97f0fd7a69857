/** The longer side, in points. */
const side = 300;

/** `ratio` comes from the sender's device, and a wrong one must not break the list. */
export function getPictureSize(ratio: unknown) {
  const number = Number(ratio);
  const safeRatio = Number.isFinite(number) && number > 0 ? number : 1;
  return {
    width: side * Math.min(1, safeRatio),
    height: side / Math.max(1, safeRatio),
  };
}
