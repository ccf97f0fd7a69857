import { bibleConstants } from '../bibleConstants';

/** A translation that users can choose. */
export interface BibleVersion {
  /** Its code at the Bible service. */
  id: string;
  abbreviation: string;
  name: string;
  language: string;
  /** The source of its texts. */
  api: string;
  /** Whether the Bible service may have recordings of it. */
  audio: boolean;
  copyright?: string;
}

const version = (id: string, name: string, details: Partial<BibleVersion> = {}): BibleVersion => ({
  id,
  abbreviation: id,
  name,
  language: 'English',
  api: bibleConstants.api.BIBLE_GATEWAY,
  audio: false,
  ...details,
});

const copyright = 'Public Domain';
const language = 'Español';

/** The translations in the order in which users see them. */
export const bibleVersions: BibleVersion[] = [
  version('ASV', 'American Standard Version', { copyright }),
  version('ESV', 'English Standard Version', { audio: true }),
  version('NIV', 'New International Version', { audio: true }),
  version('NLT', 'New Living Translation'),
  version('KJV', 'King James Version', { audio: true }),
  version('RVA', 'Reina-Valera Antigua', { language, copyright }),
  version('NKJV', 'New King James Version'),
  version('NVI', 'Nueva Versión Internacional', { language }),
];
