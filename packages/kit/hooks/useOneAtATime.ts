import { useRef, useState } from 'react';

/**
 * Runs one task at a time. Calls of `run` during a task are ignored, such as from a double tap, and
 * resolve with undefined.
 */
export function useOneAtATime<Task extends string>() {
  const isBusy = useRef(false);
  const [running, setRunning] = useState<Task>();

  async function run<Result>(name: Task, task: () => Promise<Result>) {
    if (isBusy.current) return undefined;
    isBusy.current = true;
    setRunning(name);
    try {
      return await task();
    } finally {
      isBusy.current = false;
      setRunning(undefined);
    }
  }

  return { running, run };
}
