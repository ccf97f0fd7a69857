import { cpSync, mkdirSync, rmSync } from 'node:fs';
import path from 'node:path';

import { cache, ended, root, run, runTool } from '../project.ts';
import { bundle, dist, sourceMaps } from './bundle.ts';

type Platform = 'ios' | 'android';

/** Paths at which React Native looks for the script and the images, inside the app's resources. */
const paths = {
  ios: { script: 'main.jsbundle', images: '' },
  android: { script: 'assets/index.android.bundle', images: 'res' },
};

/** The script as JavaScript, for the tests. Its source map is beside it. */
export const plainScript = (platform: Platform) => path.join(cache, 'phones', `${platform}.js`);

/** True in tests: the app has the settings of the stand-ins, and is compiled quickly. */
const isTrial = Boolean(process.env.KELD_TRIAL);

/** Builds the files for a native app: the script as Hermes bytecode, and its images. */
export async function buildPhone(platform: Platform, commit: string) {
  const folder = path.join(dist, platform);
  const script = path.join(folder, paths[platform].script);
  const images = path.join(folder, paths[platform].images);
  const maps = path.join(sourceMaps, platform);
  const plain = plainScript(platform);
  for (const old of [folder, maps]) rmSync(old, { recursive: true, force: true });
  for (const needed of [images, maps, path.dirname(plain)]) mkdirSync(needed, { recursive: true });

  await bundle(
    commit,
    [
      ...['export:embed', '--entry-file', 'index.ts', '--platform', platform],
      ...['--dev', 'false', '--minify', 'false', '--bundle-output', plain],
      ...['--assets-dest', images, '--sourcemap-output', `${plain}.map`],
    ],
    isTrial ? { KELD_SETTINGS: 'settings/standins.ts' } : {},
  );
  const copy = path.join(maps, path.basename(script));
  await compile(plain, copy);
  cpSync(copy, script); // the crash-report service needs the script together with its map
}

const compilers: Partial<Record<NodeJS.Platform, string>> = {
  darwin: 'osx-bin/hermesc',
  linux: 'linux64-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};

/** Compiles a script to bytecode, whose source map leads to the original files. */
async function compile(plain: string, script: string) {
  const compiler = path.join(root, 'node_modules/hermes-compiler/hermesc');
  const level = isTrial ? '-O0' : '-O';
  const options = ['-emit-binary', '-output-source-map', '-w', level, '-out', script, plain];
  const compiling = run(path.join(compiler, compilers[process.platform]!), options);
  if ((await ended(compiling)) !== 0) throw new Error(`Hermes refuses ${plain}`);

  const map = `${script}.map`;
  const joining = runTool('react-native/scripts/compose-source-maps.js', [
    ...[`${plain}.map`, map],
    ...['-o', map],
  ]);
  if ((await ended(joining)) !== 0) throw new Error(`There is no source map for ${script}`);
}
