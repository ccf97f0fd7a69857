/** Removes spaces, dashes and brackets, as in "(205) 555-0123". */
export const stripNonWordCharacters = (text: string) => text.replace(/\W/g, '');
