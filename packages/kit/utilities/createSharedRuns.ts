/**
 * Returns a function that runs a task only once for all who ask for it by the same name while it
 * runs, or within `keptMs` after it has succeeded. They all get its result. `undefined` is a failure.
 */
export function createSharedRuns<Result>(keptMs = 0) {
  const runs = new Map<string, { result: Promise<Result>; endedAt: number }>();
  return (name: string, task: () => Promise<Result>) => {
    const known = runs.get(name);
    if (known && Date.now() - known.endedAt < keptMs) return known.result;
    const run = { result: task(), endedAt: Infinity };
    runs.set(name, run);
    run.result.then(
      result => {
        if (keptMs && result !== undefined) run.endedAt = Date.now();
        else runs.delete(name);
      },
      () => runs.delete(name),
    );
    return run.result;
  };
}
