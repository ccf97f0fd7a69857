import debug from 'debug';

import { PassageService, queryPassages } from '~/service/PassageService';
import { TranslationService } from '~/service/TranslationService';

import type { BibleLocation, VersionDetails } from './deviceStorage';

const log = debug('umo:bible:api');

async function requestTranslation(id: string) {
  const filters: [string, string][] = [['code', id.toLowerCase()]];
  const cached = await TranslationService.getAll({ filters, getFromCache: true });
  return cached.body ? cached : TranslationService.getAll({ filters });
}

/**
 * Loads a translation and its books. All fields are empty if the request fails. Returns null if the
 * response is no list of translations.
 */
export async function fetchVersionDetails(id: string, api: string) {
  log('fetchVersionDetails() -- start');
  try {
    const { body } = await requestTranslation(id);
    const [translation] = body ? body._embedded!.translations! : [];
    const { code, abbreviation, name, copyright, info, books } = translation ?? {};
    const versionDetails: Omit<VersionDetails, 'books'> = {
      id: code ?? '',
      abbrev: abbreviation ?? '',
      name: name ?? '',
      copyright: copyright ?? '',
      info: info ?? '',
    };
    return { versionDetails, books: books ?? [] };
  } catch (error) {
    log('Error fetching Bible Version Details: ', error, { id, api });
    return null;
  }
}

const requestPassage = (version: string, osis: string) =>
  PassageService.getAll(queryPassages(osis, version));

/** Loads a chapter as HTML. Returns nothing if that fails. */
export async function fetchBibleContent({ bookName, chapter }: BibleLocation, version: string) {
  log('fetchBibleContent() -- start', bookName, chapter, version);
  const { body } = await requestPassage(version, `${bookName}.${chapter}`);
  return body?._embedded?.passages?.[0]?.content_html;
}

/** Whether a translation has recordings, as the first chapter tells. Undefined if that is unknown. */
export async function checkIfAudioAvailableForVersion(id: string) {
  const { body } = await requestPassage(id, 'Gen.1');
  const chapter = body?._embedded?.passages?.[0];
  return chapter && Boolean(chapter.audio);
}
