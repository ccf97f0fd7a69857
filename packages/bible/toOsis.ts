import { wait } from '~/kit/utilities/wait';

/** The parser is large, because it knows many spellings of the books. It loads on first use. */
async function loadParser() {
  const { bcv_parser } = await import('bible-passage-reference-parser/esm/bcv_parser.js');
  const english = await import('bible-passage-reference-parser/esm/lang/en.js');
  return new bcv_parser(english)
    .set_options({ osis_compaction_strategy: 'b', book_alone_strategy: 'first_chapter' })
    .include_apocrypha(true);
}

let parser: ReturnType<typeof loadParser> | undefined;

/** Converts references in a text ("Jn 3:16; Ps 23") to OSIS. Returns "" if there are none. */
export async function toOsis(reference: string): Promise<string> {
  parser ??= loadParser().catch(error => {
    parser = undefined; // the next call tries again
    throw error;
  });
  return (await parser).parse(reference).osis();
}

/** Delays the download of the parser until the first page and its pictures are loaded. */
const parserDelayMs = 3000;

/** Whether a text names a passage. The first call takes some seconds. */
export async function isPassage(reference: string) {
  if (!parser) await wait(parserDelayMs);
  return Boolean(await toOsis(reference));
}
