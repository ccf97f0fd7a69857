/** All categories in order. `name` is the title of the section and its key in `EmojiGroups`. */
export const CATEGORIES = [
  { name: 'Recently used', slug: 'history', symbol: '🕘' },
  { name: 'Smileys & People', slug: 'emotion', symbol: '😊' },
  { name: 'Animals & Nature', slug: 'nature', symbol: '🌱' },
  { name: 'Food & Drink', slug: 'food', symbol: '🍔' },
  { name: 'Activities', slug: 'activities', symbol: '⚾️' },
  { name: 'Travel & Places', slug: 'places', symbol: '✈️' },
  { name: 'Objects', slug: 'objects', symbol: '💡' },
  { name: 'Symbols', slug: 'symbols', symbol: '🔣' },
  { name: 'Flags', slug: 'flags', symbol: '🚩' },
];
