import type { ChildProcess, SpawnOptions } from 'node:child_process';
import { existsSync } from 'node:fs';
import path from 'node:path';
import { stripVTControlCharacters } from 'node:util';

import { root } from '../project.ts';

/** A file in the output of a tool, with its line if there is one. */
const namedFile = /[\w@./-]+\.(?:[cm]?[jt]sx?|json|md)\b(?:[:(]\d+)?/g;

const maxFiles = 10;

/** The files of the project with errors, such as `packages/kit/tokens.ts:12`. */
function findFiles(output: string) {
  const text = stripVTControlCharacters(output).replaceAll(root + path.sep, '');
  // indented lines explain an error, for example with the files that import its file
  const errors = text.match(/^\S.*$/gm)?.join('\n');
  const names = (errors?.match(namedFile) ?? []).map(name => name.replace('(', ':'));
  return [...new Set(names)].filter(name => existsSync(path.join(root, name.replace(/:\d+$/, ''))));
}

/**
 * Runs a tool and prints its output. After a failure it returns `name` with the files that the tool
 * has named, otherwise nothing.
 */
export async function findFailure(
  name: string,
  start: (options: SpawnOptions) => ChildProcess,
): Promise<string[]> {
  const tool = start({
    stdio: ['ignore', 'pipe', 'pipe'],
    env: { ...process.env, ...(process.stdout.isTTY && { FORCE_COLOR: '1' }) },
  });
  let output = '';
  for (const stream of [tool.stdout, tool.stderr]) {
    stream?.setEncoding('utf8').on('data', (text: string) => {
      output += text;
      process.stdout.write(text);
    });
  }
  const status = await new Promise(resolve => tool.once('close', resolve));
  if (status === 0) return [];
  const files = findFiles(output);
  const others = files.length > maxFiles ? [`and ${files.length - maxFiles} more`] : [];
  return [[name, ...files.slice(0, maxFiles), ...others].join('\n      ')];
}
