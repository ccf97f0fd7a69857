import { createInterface } from 'node:readline';
import type { Readable } from 'node:stream';
import { stripVTControlCharacters, styleText } from 'node:util';

/** The bundler writes a line of JSON for each event. These are the fields that we read. */
interface BundlerEvent {
  _e: string;
  /** Why a script failed to build. */
  error?: { message: string };
  /** What a page wrote to its console. */
  level?: string;
  data?: string[];
}

const colors = { error: 'red', warn: 'yellow' } as const;

/** Prints only errors and warnings: build errors, and what pages write to their console. */
export function reportProblems(events: Readable) {
  let lastBuildError: string | undefined;

  const print = (level: keyof typeof colors, text: string) => {
    const label = styleText([colors[level], 'inverse'], ` ${level.toUpperCase()} `);
    console.log(`${label} ${process.stdout.isTTY ? text : stripVTControlCharacters(text)}\n`);
  };

  createInterface({ input: events }).on('line', line => {
    const { _e: name, error, level, data = [] }: BundlerEvent = JSON.parse(line);
    if (name === 'metro:bundling:failed' && error) {
      lastBuildError = stripVTControlCharacters(error.message);
      print('error', error.message);
    } else if (name === 'metro:client_log' && (level === 'error' || level === 'warn')) {
      const text = data.join(' ').trim();
      // the page reports the same build error again
      const isRepeated = lastBuildError && stripVTControlCharacters(text).includes(lastBuildError);
      if (!isRepeated) print(level, text);
    }
  });
}
