/** Only browsers have hover effects. */
export const isHoverEnabled = () => false;
