/** Proves the project: `npm test` runs every check, and each can be run alone. */
import { bundles } from './checks/bundles.ts';
import { journeys } from './checks/journeys.ts';
import { lint } from './checks/lint.ts';
import { typecheck } from './checks/typecheck.ts';
import { unit } from './checks/unit.ts';

export interface Outcome {
  passed: number;
  /** what failed, by name */
  failed: string[];
}

/** A check may be told what to look at, as in `npm run test:unit -- Dev`. */
const checks: Record<string, (args: string[]) => Promise<Outcome>> = {
  lint,
  typecheck,
  unit,
  journeys,
  bundles,
};

const [chosen, ...args] = process.argv.slice(2);
const outcomes: Outcome[] = [];
for (const name of chosen ? [chosen] : Object.keys(checks)) {
  const start = Date.now();
  console.log(`\n▸ ${name}`);
  outcomes.push(await checks[name](args));
  console.log(`  ${name} took ${Math.round((Date.now() - start) / 1000)} s`);
}

const failed = outcomes.flatMap(outcome => outcome.failed);
const passed = outcomes.reduce((sum, outcome) => sum + outcome.passed, 0);
console.log(failed.length ? `\nFailed:\n${failed.map(name => `  ✗ ${name}\n`).join('')}` : '');
console.log(`${passed} passed, ${failed.length} failed`);
process.exit(failed.length ? 1 : 0);
