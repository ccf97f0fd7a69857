/** Phones have no keyboard focus on messages. */
export const onEnter = (_act?: () => void) => ({});
