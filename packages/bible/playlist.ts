import { getEnvironment } from '~/kit/environment';
import type { ShellAction } from '~/kit/ShellAction';
import { buildUrl } from '~/service/buildUrl';
import type { BibleBook } from '~/service/TranslationService';

import { findBook } from './books';

/** The screen that starts a recording. */
type Source = 'bible' | 'readingplan';

interface PlaylistItem {
  title: string;
  subtitle: string;
  media: [{ customid: string; format: 'audio'; images: { url: string }[]; url: string }];
}

interface PlaylistAction extends ShellAction {
  playlist: PlaylistItem[];
  /** The item to start with. */
  selectedIndex: number;
}

/** The id that the player reports while it plays one of our playlists. */
export const generateCustomAudioId = (source: Source, translation: string, osis: string) =>
  [source, translation, osis].join('.');

function getAudioUriForOsis(translation: string, osis: string) {
  const filters = [
    ['translation_code', translation],
    ['osis', osis],
  ] as const;
  const host = getEnvironment().bibleService.replace('/v1', '');
  return buildUrl({ host, resource: 'audio', pluralizeResource: false, filters });
}

const getArtworkUrl = () => `${getEnvironment().imagesHost}/image.jpg?id=bible-audio&w=560&h=560`;

const countUp = (first: number, last: number) =>
  Array.from({ length: Math.max(0, last - first + 1) || 0 }, (_, index) => String(first + index));

/** The chapters or verses that become one item each: "3", "3.16" or "3.16-John.3.18". */
function splitRange(source: Source, text: string | undefined, chapters: number) {
  if (!text) return countUp(1, chapters);
  // the readings of a plan are not divided
  if (source === 'readingplan' || !text.includes('-')) return [text];
  const [first, last] = text.split('-').map(Number);
  return countUp(first, last);
}

/**
 * Makes the action that plays passages in the shell's player. `osis` is a book, or several passages
 * joined by commas, in which a number alone is another chapter of the last book: "Gen.1,2".
 */
export function generatePlaylistAction(
  source: Source,
  mode: 'default' | 'background',
  translation: string,
  books: BibleBook[],
  osis: string,
  selectedIndex = 0,
): PlaylistAction {
  const customid = generateCustomAudioId(source, translation, osis);
  const images = [{ url: getArtworkUrl() }];
  let code = '';

  const playlist = osis.split(',').flatMap(passage => {
    const [lead, ...rest] = passage.trim().split('.');
    const isChapter = /^\d+$/.test(lead);
    if (!isChapter) code = lead;
    const book = findBook(books, code);
    const range = isChapter ? lead : rest.join('.');

    return splitRange(source, range, book?.chapters ?? 0).map((part): PlaylistItem => {
      const url = getAudioUriForOsis(translation, `${code}.${part}`);
      const reference = part.replace(`-${code}.`, '-'); // "1.1-Gen.1.5" is "1.1-1.5"
      return {
        title: `${book?.display ?? code} ${reference}`.replaceAll('.', ':'),
        subtitle: translation,
        media: [{ customid, format: 'audio', images, url }],
      };
    });
  });
  return { handler: 'audio', mode, positionMsec: 0, playlist, selectedIndex };
}
