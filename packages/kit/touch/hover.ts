/** Phones have no pointer that rests on something. */
export const isHoverEnabled = () => false;
