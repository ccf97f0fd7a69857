import { useRef, useState } from 'react';

/** Runs one task at a time. Calls of `run` during a task are ignored, such as from a double tap. */
export function useOneAtATime<Task extends string>() {
  const isBusy = useRef(false);
  const [running, setRunning] = useState<Task>();

  async function run(name: Task, task: () => Promise<void>) {
    if (isBusy.current) return;
    isBusy.current = true;
    setRunning(name);
    try {
      await task();
    } finally {
      isBusy.current = false;
      setRunning(undefined);
    }
  }

  return { running, run };
}
