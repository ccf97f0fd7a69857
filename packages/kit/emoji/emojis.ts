/** One emoji as it is drawn, searched and remembered. */
export interface Emoji {
  emoji: string;
  /** its code points, such as "1F468-200D-1F373": tells emoji apart */
  unified: string;
  shortName: string;
}

export type EmojiGroups = Record<string, Emoji[]>;

type DataSet = { name: string; emojis: { emoji: string; name: string }[] }[];

const codePoints = (text: string) =>
  Array.from(text, character => character.codePointAt(0)!.toString(16).toUpperCase()).join('-');

/** The groups of the data set; people can't tell its first two apart, so they are one, at the end. */
export function toGroups(dataSet: DataSet): EmojiGroups {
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
      })),
    ]),
  );
  return { ...others, 'Smileys & People': [...smileys, ...people] };
}

let groups: Promise<EmojiGroups> | undefined;

/** The data are large, and most people never open the picker: they load when it is first opened. */
export function loadEmojis() {
  groups ??= import('unicode-emoji-json/data-by-group.json').then(
    ({ default: dataSet }) => toGroups(dataSet),
    error => {
      groups = undefined; // without a network, the next opening tries again
      throw error;
    },
  );
  return groups;
}

/** Those whose name holds the words. */
export const findEmojis = (emojis: EmojiGroups, words: string) =>
  Object.values(emojis)
    .flat()
    .filter(({ shortName }) => shortName.includes(words.toLowerCase()));
