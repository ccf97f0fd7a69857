/** The largest width of each class, in points. */
export enum WindowSizeMax {
  Small = 835,
  Medium = 1200,
  XXXS = 319,
  XXS = 419,
  XS = 639,
  S = 767,
  M = 1023,
  L = 1279,
  XL = 1535,
  XXL = Infinity,
}
