/**
 * Returns a function that runs a task only once for all who ask for it by the same name while it
 * runs. They all get its result.
 */
export function createSharedRuns<Result>() {
  const running = new Map<string, Promise<Result>>();
  return (name: string, task: () => Promise<Result>) => {
    const known = running.get(name);
    if (known) return known;
    const run = task().finally(() => running.delete(name));
    running.set(name, run);
    return run;
  };
}
