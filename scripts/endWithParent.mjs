/**
 * Ends this process and those that it has started when its parent is gone. An editor or a script may
 * end only npm, which tells nobody.
 */
const parent = process.ppid;

setInterval(() => {
  if (process.ppid === parent) return;
  try {
    process.kill(-process.pid, 'SIGTERM');
  } catch {
    process.exit(1); // it doesn't lead a group of processes
  }
}, 500).unref();
