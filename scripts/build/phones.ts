import { cpSync, mkdirSync, rmSync } from 'node:fs';
import path from 'node:path';

import { bundle, dist, sourceMaps } from './bundle.ts';

/** Paths at which React Native looks for the script and the images, inside the app's resources. */
const paths = {
  ios: { script: 'main.jsbundle', images: '' },
  android: { script: 'assets/index.android.bundle', images: 'res' },
};

/** Builds the files for a native app: the script as Hermes bytecode, and its images. */
export async function buildPhone(platform: 'ios' | 'android', commit: string) {
  const folder = path.join(dist, platform);
  const script = path.join(folder, paths[platform].script);
  const images = path.join(folder, paths[platform].images);
  const maps = path.join(sourceMaps, platform);
  for (const old of [folder, maps]) rmSync(old, { recursive: true, force: true });
  for (const needed of [images, maps]) mkdirSync(needed, { recursive: true });

  const copy = path.join(maps, path.basename(script));
  await bundle(commit, [
    ...['export:embed', '--entry-file', 'index.ts', '--platform', platform],
    ...['--dev', 'false', '--bytecode', '--bundle-output', script, '--assets-dest', images],
    ...['--sourcemap-output', `${copy}.map`],
  ]);
  cpSync(script, copy); // the crash-report service needs the script together with its map
}
