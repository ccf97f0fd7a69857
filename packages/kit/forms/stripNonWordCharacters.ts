/** Leaves the digits of a phone number as people write it. */
export const stripNonWordCharacters = (text: string) => text.replace(/\W/g, '');
