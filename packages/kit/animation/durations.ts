/** How long animations take, in milliseconds. */
export const DURATION = { xxs: 50, xs: 75, s: 125, m: 225, l: 325, xl: 525 } as const;

/** Names that other projects use. */
export const DURATION__XXS = 5;
export const DURATION__XS = DURATION.xs;
export const DURATION__S = DURATION.s;
export const DURATION__M = DURATION.m;
export const DURATION__L = DURATION.l;
export const DURATION__XL = DURATION.xl;
export const DURATION__SMALL = DURATION.s;
export const DURATION__LARGE = DURATION.l;
