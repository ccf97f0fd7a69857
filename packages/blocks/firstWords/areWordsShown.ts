/** Whether the first words of a page are there already. Then the page itself must not fade in. */
export const areWordsShown = () => Boolean(globalThis.document?.querySelector('[data-keld-words]'));
