/** `npm test` runs every check, several at the same time. Each can also be run alone. */
import { buildRelease, bundles } from './checks/bundles.ts';
import { buildPage, journeys } from './checks/journeys.ts';
import { lint } from './checks/lint.ts';
import { runInParallel } from './checks/runInParallel.ts';
import { typecheck } from './checks/typecheck.ts';
import { unit } from './checks/unit.ts';
import { isPartOfNpmTest } from './project.ts';

export interface Outcome {
  passed: number;
  /** What failed: its file, its name and, after a failed journey, its screenshot. */
  failed: string[];
}

/** The arguments select files, as in `npm run test:unit -- Dev`. */
const checks: Record<string, (args: string[]) => Promise<Outcome>> = {
  lint,
  typecheck,
  unit,
  page: buildPage,
  journeys,
  release: buildRelease,
  bundles,
};

const [chosen, ...args] = process.argv.slice(2);
const { passed, failed } = chosen
  ? await checks[chosen](args)
  : await runInParallel([
      { name: 'page' },
      { name: 'unit' },
      { name: 'typecheck', canWait: true },
      { name: 'lint', canWait: true },
      { name: 'journeys', after: ['page', 'unit'] },
      // the bundler of the page leaves most of the compiled files in its cache
      { name: 'release', after: ['page'], canWait: true },
      { name: 'bundles', after: ['release'] },
    ]);

const end = () => process.exit(failed.length ? 1 : 0);
if (isPartOfNpmTest) {
  process.send!({ passed, failed }, end);
} else {
  if (failed.length) console.log(`\nFailed:\n${failed.map(name => `  ✗ ${name}`).join('\n')}`);
  console.log(`\n${passed} passed, ${failed.length} failed`);
  end();
}
