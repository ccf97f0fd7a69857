/**
 * Changes only the first character; null, undefined and "" give "".
 */
export const capitalizeFirstLetter = (text?: string | null) =>
  text ? text[0].toUpperCase() + text.slice(1) : '';
