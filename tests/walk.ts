/**
 * Walks are tests in which people act at random, because that finds what nobody thinks of. A seed decides
 * everything that happens in a walk, and a failure tells all of its steps:
 *
 *     for (const walk of walks(4))
 *       journey(`a donor acts at random, walk ${walk.seed}`, { path, walk }, async ({ page }) => {
 *         const { pick, log } = walk;
 *         const action = pick(['press', 'reload']);
 *         log(action);
 *
 * `npm test` takes the seeds from 1 on. The variable WALKS takes others:
 *
 *     WALKS=17 npm run test:journeys -- NAME       repeats one walk
 *     WALKS=100-399 npm run test:journeys -- NAME  takes three hundred others
 *
 * Draw random numbers only in the steps, or all of them before the first step. Requests come in a
 * different order each time: a handler that draws numbers would change the rest of the walk.
 */

export type Walk = ReturnType<typeof createWalk>;

function createWalk(seed: number) {
  let state = seed;
  const steps: string[] = [];

  /** A number from 0 to below 1. */
  function random() {
    // the generator "mulberry32": neighbouring seeds give very different walks
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  return {
    seed,
    random,
    /** A choice that stands in the list twice is taken twice as often. */
    pick: <Choice>(choices: readonly Choice[]) => choices[Math.floor(random() * choices.length)],
    /** Notes what happens, for the story of a failure. */
    log(step: string) {
      steps.push(step);
    },
    /** Adds the steps to an error. Journeys do this by themselves, unit tests in a `catch`. */
    addStepsTo(error: Error) {
      addToError(error, `Walk ${seed}:`, steps);
      return error;
    },
  };
}

export function addToError(error: Error, title: string, lines: string[]) {
  const message = [error.message, title, ...lines].join('\n');
  error.stack = error.stack?.replace(error.message, () => message);
  error.message = message;
}

/** The walks of a test: as many as `npm test` takes, or those that the variable WALKS names. */
export function walks(count: number) {
  const [first, last = first] = (process.env.WALKS ?? `1-${count}`).split('-').map(Number);
  return Array.from({ length: last - first + 1 }, (_, index) => createWalk(first + index));
}
