import { type ChildProcess, spawn, type SpawnOptions } from 'node:child_process';
import path from 'node:path';

export const root = path.resolve(import.meta.dirname, '..');

/** Generated files. Scripts create them again if they are missing. */
export const cache = path.join(root, '.cache');

/** The built page of the stand-in shell, which the journeys open. */
export const builtShell = path.join(cache, 'shell');

/** The screenshot of a journey that failed. */
export const screenshotOf = (journey: string) =>
  path.join(cache, 'failed', `${journey.replace(/\W+/g, '-')}.png`);

/**
 * The limit for a step of a test. Only a failure reaches it, so it suits a slow machine. It is longer when all
 * tests run: somebody who runs a single one wants to know soon what is wrong.
 */
export const maxStepMs = Number(process.env.STEP_MINUTES ?? 1) * 60_000;

/** True in a check that `npm test` runs in parallel with others. */
export const isPartOfNpmTest = Boolean(process.send);

export const run = (command: string, args: string[], options: SpawnOptions = {}): ChildProcess =>
  spawn(command, args, { cwd: root, stdio: 'inherit', ...options });

/**
 * Runs a tool with the project's own Node, and with its options, so that the tool also ends with its
 * parent. `tool` is the path of its file in `node_modules`.
 */
export function runTool(tool: string, args: string[], options: SpawnOptions = {}) {
  const env = { ...process.env, ...options.env };
  env.PATH = [path.dirname(process.execPath), env.PATH].join(path.delimiter);
  const file = path.join(root, 'node_modules', tool);
  return run(process.execPath, [...process.execArgv, file, ...args], { ...options, env });
}

/** Runs Expo's command line, offline and without telemetry. */
export const runBundler = (args: string[], options: SpawnOptions = {}) =>
  runTool('expo/bin/cli', args, {
    ...options,
    env: { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...options.env },
  });

export const ended = (child: ChildProcess) =>
  new Promise<number>((resolve, reject) => {
    child.once('error', reject);
    child.once('exit', code => resolve(code ?? 1));
  });
