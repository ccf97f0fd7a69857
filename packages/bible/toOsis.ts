/** It knows the many ways in which people write the books' names, which makes it large. */
async function loadParser() {
  const { bcv_parser } = await import('bible-passage-reference-parser/esm/bcv_parser.js');
  const english = await import('bible-passage-reference-parser/esm/lang/en.js');
  return new bcv_parser(english)
    .set_options({ osis_compaction_strategy: 'b', book_alone_strategy: 'first_chapter' })
    .include_apocrypha(true);
}

let parser: ReturnType<typeof loadParser> | undefined;

/** The passages that somebody has written down ("Jn 3:16; Ps 23") as OSIS. Empty when there are none. */
export async function toOsis(reference: string): Promise<string> {
  parser ??= loadParser().catch(error => {
    parser = undefined; // the next one may find a network
    throw error;
  });
  return (await parser).parse(reference).osis();
}

/** Delays the download of the parser until the first page and its pictures are loaded. */
const parserDelayMs = 3000;

/** Whether a text names a passage. The first call takes some seconds. */
export async function isPassage(reference: string) {
  if (!parser) await new Promise(resolve => setTimeout(resolve, parserDelayMs));
  return Boolean(await toOsis(reference));
}
