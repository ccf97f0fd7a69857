/** The shape of a picture, as messages carry it. The size comes from a file, and may be wrong. */
export function ratioOf({ width, height }: { width: number; height: number }) {
  const ratio = width / height;
  return String(Number.isFinite(ratio) && ratio > 0 ? ratio : 1);
}
