import { createHash } from 'node:crypto';
import { readFileSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';

interface IndexMap {
  sections: { offset: { line: number; column: number }; map: object }[];
}

/** Larger scripts stay alone: several screens need them, and the browser stores them for all. */
const maxBytes = 50_000;

/** The end of each script, which tells the bundler's `import()` that the script has run. */
const ending = /^\(function.*"__expo_chunk_completion__".*$/m;

/**
 * Joins the small scripts of a screen, because browsers request only six at a time. Returns the scripts to
 * load in their place, the joined one first. The small ones remain for other screens, and for `import()` if
 * the joined one can't be loaded.
 */
export function joinScripts(folder: string, scripts: string[]) {
  const isSmall = (script: string) => statSync(path.join(folder, script)).size < maxBytes;
  const parts = scripts.filter(isSmall);

  let text = '';
  const sections: IndexMap['sections'] = [];
  for (const part of parts) {
    const file = path.join(folder, part);
    const script = readFileSync(file, 'utf8');
    const end = script.search(ending);
    if (end < 0) throw new Error(`${part} has another ending than expected.`);
    const firstLine = text.split('\n').length - 1;
    const map = JSON.parse(readFileSync(`${file}.map`, 'utf8')) as IndexMap;
    for (const { offset, ...section } of map.sections)
      sections.push({ offset: { ...offset, line: firstLine + offset.line }, ...section });
    text += script.slice(0, end);
  }
  // otherwise `import()` would load them again
  text += `for (const part of ${JSON.stringify(parts)})
  (globalThis.__expo_chunk_completion__ ??= new Set()).add(new URL(part, document.baseURI).href);\n`;

  const hash = createHash('sha256').update(text).digest('hex').slice(0, 10);
  const joined = path.posix.join(path.posix.dirname(scripts[0]), `joined-${hash}.js`);
  writeFileSync(path.join(folder, joined), text);
  writeFileSync(path.join(folder, `${joined}.map`), JSON.stringify({ version: 3, sections }));
  return [joined, ...scripts.filter(script => !isSmall(script))];
}
