/** How long animations take, in milliseconds. */
export const DURATION = { xxs: 50, xs: 75, s: 125, m: 225, l: 325, xl: 525 } as const;
