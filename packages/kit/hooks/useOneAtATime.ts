import { useRef, useState } from 'react';

/** Runs one task at a time. What is asked for meanwhile, as by a double tap, is dropped. */
export function useOneAtATime<Task extends string>() {
  const isBusy = useRef(false);
  const [running, setRunning] = useState<Task>();

  async function run(name: Task, task: () => Promise<void>) {
    if (isBusy.current) return;
    isBusy.current = true;
    setRunning(name);
    await task();
    isBusy.current = false;
    setRunning(undefined);
  }

  return { running, run };
}
