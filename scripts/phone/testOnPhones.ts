/*
 * Runs the same steps on the script of each platform and makes failures readable. An error thrown
 * by the steps, or a rejection that nobody handles, goes through `explain`, which rewrites its
 * stack in place. Places in the bundled script are traced back through source maps, each read once
 * and then kept.
 */
import { readFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import { test } from 'node:test';

import { plainScript } from '../build/phones.ts';
import { findLacking } from './engine.ts';

/** Defines a test for each phone. Its errors name the places in our own files, and what phones lack. */
export function testOnPhones(name: string, steps: (script: string) => void | Promise<void>) {
  for (const platform of ['ios', 'android'] as const) {
    test(`${name} on ${platform}`, async () => {
      try {
        await steps(plainScript(platform));
      } catch (error) {
        throw explain(error);
      }
    });
  }
}

// The return value is ignored here. It is the changed stack that counts.
process.prependListener('unhandledRejection', explain);

function explain(error: unknown) {
  if (!(error as Error)?.stack) return error;
  const [, ...places] = (error as Error).stack!.split('\n    at ');
  const origins = places.map(place =>
    place.replace(/([^\s(]+[\\/]phones[\\/]\w+\.js):(\d+):(\d+)/, findOrigin),
  );
  // If no place is in our packages, the stack keeps all of them.
  const ours = origins.filter(place => place.includes('packages/'));
  const lacking = findLacking(error);
  const hint = lacking ? `\n  Phones have no "${lacking}", though browsers and tests do.` : '';
  delete (error as { componentStack?: string }).componentStack; // React's, with places in the script
  (error as Error).stack = [`${error}${hint}`, ...(ours.length ? ours : origins)].join('\n    at ');
  return error;
}

/** Large, and only read after a failure. */
const maps: Record<string, SourceMap> = {};

function findOrigin(_place: string, script: string, line: string, column: string) {
  maps[script] ??= new SourceMap(JSON.parse(readFileSync(`${script}.map`, 'utf8')));
  // Both numbers count from 1, as in a stack. Without a match the result has no `fileName`, and
  // the path of the script stands in.
  const origin = maps[script].findOrigin(Number(line), Number(column));
  return 'fileName' in origin ? `${origin.fileName.slice(1)}:${origin.lineNumber}` : script;
}
