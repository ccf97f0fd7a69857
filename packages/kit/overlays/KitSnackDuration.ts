/** How long a message stays, in milliseconds. */
export const KitSnackDuration = { SHORT: 2000, LONG: 3500, SUPER_LONG: 10000 } as const;
