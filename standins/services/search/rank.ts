import type { Entry } from './domain.ts';

/**
 * Finds the entries that contain every word of the query, and sorts them. `gra*` matches all words
 * that start with "gra", and `a|b` what either text matches. `matchall` and an empty query match every
 * entry.
 *
 * `weights` has the importance of fields, such as `"title^5"`. `order` is a list such as
 * `_score desc,date desc`.
 */
export function rank(entries: Entry[], query: string, weights: string, order: string): Entry[] {
  const texts = (query === 'matchall' ? '' : query).split('|').map(wordsOf);
  const weightOf = new Map(
    [...weights.matchAll(/(\w+)\^(\d+)/g)].map(([, field, weight]) => [field, Number(weight)]),
  );

  /** The highest weight of the fields that contain the word, or 0 if no field does. */
  const scoreWord = (entry: Entry, word: string) => {
    const found = Object.entries(entry.fields).filter(([, text]) => text && hasWord(text, word));
    return Math.max(0, ...found.map(([field]) => weightOf.get(field) ?? 1));
  };

  const ranked = entries
    .map(entry => ({
      entry,
      scores: texts
        .map(words => words.map(word => scoreWord(entry, word)))
        .filter(scores => !scores.includes(0))
        .map(scores => scores.reduce((sum, score) => sum + score, 0)),
    }))
    .filter(({ scores }) => scores.length)
    .map(({ entry, scores }) => ({ entry, score: Math.max(...scores) }));

  const keys = order.split(',').map(key => key.trim().split(' '));
  ranked.sort((a, b) => {
    for (const [field, direction] of keys) {
      const difference =
        field === '_score'
          ? a.score - b.score
          : (a.entry.fields[field] ?? '').localeCompare(b.entry.fields[field] ?? '');
      if (difference !== 0) return direction === 'desc' ? -difference : difference;
    }
    return 0;
  });
  return ranked.map(({ entry }) => entry);
}

/** Splits a text into words in lower case, without accents and apostrophes. Keeps a final `*`. */
const wordsOf = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\p{M}'’]/gu, '')
    .toLowerCase()
    .match(/[\p{L}\p{N}]+\*?/gu) ?? [];

const hasWord = (text: string, word: string) =>
  wordsOf(text).some(own =>
    word.endsWith('*') ? own.startsWith(word.slice(0, -1)) : own === word,
  );
