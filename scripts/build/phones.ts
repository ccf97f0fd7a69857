import { cpSync, mkdirSync, rmSync } from 'node:fs';
import path from 'node:path';

import { bundle, dist, sourceMaps } from './bundle.ts';

/** Where a native shell looks for the script and its pictures, in its own resources. */
const places = {
  ios: { script: 'main.jsbundle', pictures: '' },
  android: { script: 'assets/index.android.bundle', pictures: 'res' },
};

/** Builds what a phone's shell carries: the script as Hermes bytecode, and its pictures. */
export async function buildPhone(phone: 'ios' | 'android', commit: string) {
  const folder = path.join(dist, phone);
  const script = path.join(folder, places[phone].script);
  const pictures = path.join(folder, places[phone].pictures);
  const map = path.join(sourceMaps, phone, `${path.basename(script)}.map`);
  for (const old of [folder, path.dirname(map)]) rmSync(old, { recursive: true, force: true });
  for (const needed of [pictures, path.dirname(map)]) mkdirSync(needed, { recursive: true });

  await bundle(commit, [
    ...['export:embed', '--entry-file', 'index.ts', '--platform', phone],
    ...['--dev', 'false', '--bytecode', '--bundle-output', script, '--assets-dest', pictures],
    ...['--sourcemap-output', map],
  ]);
  cpSync(script, map.replace(/\.map$/, '')); // the service wants both
}
