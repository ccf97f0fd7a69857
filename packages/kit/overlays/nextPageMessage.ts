/** Only browsers load a new page when people leave this one. */
export const showOnNextPage = (_message: string) => {};

export const takeLastPageMessage = (): string | undefined => undefined;
