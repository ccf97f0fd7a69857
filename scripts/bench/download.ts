import { existsSync, readFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import path from 'node:path';
import { gzipSync } from 'node:zlib';

import type { PublishedPage } from './publish.ts';

/** The package that a file belongs to, such as "@scope/name", or "packages/kit" for our own code. */
const packageOf = (file: string) =>
  /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(file)?.[1] ??
  file.replace(/^\//, '').split('/').slice(0, 2).join('/');

/** The compressed size of scripts, and of each package in them. */
export function measureDownload({ folder }: PublishedPage, scripts: string[]) {
  const texts = new Map<string, string>();
  let size = 0;
  for (const script of scripts) {
    const file = path.join(folder, script);
    const text = readFileSync(file, 'utf8');
    size += gzipSync(text).length;

    if (!existsSync(`${file}.map`)) {
      texts.set(script, text); // not from the bundler
      continue;
    }
    const map = new SourceMap(JSON.parse(readFileSync(`${file}.map`, 'utf8')));
    // the bundler writes each module on a line of its own
    for (const [index, line] of text.split('\n').entries()) {
      const { originalSource, generatedLine } = map.findEntry(index, line.length) as {
        originalSource?: string;
        generatedLine?: number;
      };
      const name = generatedLine === index ? packageOf(originalSource!) : 'the bundler';
      texts.set(name, `${texts.get(name) ?? ''}${line}\n`);
    }
  }
  const packages = [...texts]
    .map(([name, text]) => ({ name, size: gzipSync(text).length }))
    .toSorted((a, b) => b.size - a.size);
  return { size, packages };
}
