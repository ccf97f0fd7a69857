/** Calls back for each touch inside the view that gets these props, also in dialogs above it. */
export const useActivity = (onActivity: () => void) => ({ onTouchStart: onActivity });
