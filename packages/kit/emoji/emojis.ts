export interface Emoji {
  emoji: string;
  /** The code points, such as "1F468-200D-1F373". They identify the emoji. */
  unified: string;
  shortName: string;
  /** What people call it, such as "coffee" for "hot beverage". */
  keywords?: string[];
}

/** Emoji by the name of their category. */
export type EmojiGroups = Record<string, Emoji[]>;

type DataSet = { name: string; emojis: { emoji: string; name: string }[] }[];

const codePoints = (text: string) =>
  Array.from(text, character => character.codePointAt(0)!.toString(16).toUpperCase()).join('-');

/** Groups the data by category. Merges smileys and people, which users can't tell apart. */
export function toGroups(dataSet: DataSet, keywords: Record<string, string[]>): EmojiGroups {
  const {
    'Smileys & Emotion': smileys,
    'People & Body': people,
    ...others
  } = Object.fromEntries(
    dataSet.map(group => [
      group.name,
      group.emojis.map(({ name, ...entry }) => ({
        ...entry,
        unified: codePoints(entry.emoji),
        shortName: name.toLowerCase(),
        keywords: keywords[entry.emoji],
      })),
    ]),
  );
  return { ...others, 'Smileys & People': [...smileys, ...people] };
}

let groups: Promise<EmojiGroups> | undefined;

/** Loads the emoji data on first use: it is large, and most people never open the picker. */
export function loadEmojis() {
  groups ??= Promise.all([
    import('unicode-emoji-json/data-by-group.json'),
    import('emojilib'),
  ]).then(
    ([{ default: dataSet }, { default: keywords }]) => toGroups(dataSet, keywords),
    error => {
      groups = undefined; // so that the next call tries again
      throw error;
    },
  );
  return groups;
}

/** Finds emoji whose name contains the words, or that people call so. */
export function findEmojis(emojis: EmojiGroups, words: string) {
  const query = words.toLowerCase();
  return Object.values(emojis)
    .flat()
    .filter(
      ({ shortName, keywords }) =>
        shortName.includes(query) || keywords?.some(keyword => keyword.startsWith(query)),
    );
}
