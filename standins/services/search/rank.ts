import type { Entry } from './domain.ts';

/**
 * Keeps the entries that have every word of the query in some field, and sorts
 * them. `gra*` stands for all words that begin so; `matchall` and an empty query
 * match everything.
 *
 * The weights look like `"title^5"`, the order like `_score desc,date desc`.
 */
export function rank(entries: Entry[], query: string, weights: string, order: string): Entry[] {
  const words = query === 'matchall' ? [] : wordsOf(query);
  const weightOf = new Map(
    [...weights.matchAll(/(\w+)\^(\d+)/g)].map(([, field, weight]) => [field, Number(weight)]),
  );

  /** The weight of the best field that has the word, 0 when none has. */
  const scoreWord = (entry: Entry, word: string) => {
    const found = Object.entries(entry.fields).filter(([, text]) => text && hasWord(text, word));
    return Math.max(0, ...found.map(([field]) => weightOf.get(field) ?? 1));
  };

  const ranked = entries
    .map(entry => ({ entry, scores: words.map(word => scoreWord(entry, word)) }))
    .filter(({ scores }) => !scores.includes(0))
    .map(({ entry, scores }) => ({ entry, score: scores.reduce((sum, score) => sum + score, 0) }));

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

/** In lower case, without accents and apostrophes. A `*` stays with its word. */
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
