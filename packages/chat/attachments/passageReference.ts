import type { SelectedVerse } from '~/bible/KitScripture/verses';

/** "1-3,5" for the verses 5, 2, 3 and 1. */
function toRanges(verses: readonly number[]) {
  const runs: [first: number, last: number][] = [];
  for (const verse of [...verses].sort((a, b) => a - b)) {
    const run = runs.at(-1);
    if (run && verse === run[1] + 1) run[1] = verse;
    else runs.push([verse, verse]);
  }
  return runs.map(([first, last]) => (first === last ? first : `${first}-${last}`)).join();
}

/** The references to verses of one chapter: "Gen.1.1-3,5" and "Genesis 1:1-3,5". */
export function toPassage(verses: readonly SelectedVerse[], displayBookName: string) {
  const { book, chapter } = verses[0].location;
  const ranges = toRanges(verses.map(({ location }) => parseInt(location.verse ?? '', 10)));
  return {
    osis: `${book}.${chapter}.${ranges}`,
    displayReference: `${displayBookName} ${chapter}:${ranges}`,
  };
}

/** Writes each passage of "Gen.1.1-3,5" in full: "Gen.1.1-Gen.1.3,Gen.1.5". The Bible page needs that. */
export function completeReference(osis: string) {
  const [chapter] = /^\w+\.\d+(?=\.)/.exec(osis) ?? [];
  const complete = (place: string) => (/^\d+$/.test(place) ? `${chapter}.${place}` : place);
  if (!chapter) return osis;
  return osis
    .split(',')
    .map(passage => passage.split('-').map(complete).join('-'))
    .join();
}
