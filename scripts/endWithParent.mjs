/**
 * Ends this process and those that it has started when its parent is gone. An editor or a script may
 * end only npm, which tells nobody.
 */
import { readFileSync } from 'node:fs';

/** The parent and its own parent: on Linux, the shell in which npm runs a script can outlive npm. */
function findParents() {
  try {
    const [, grandparent] = /\) \w (\d+)/.exec(readFileSync(`/proc/${process.ppid}/stat`, 'utf8'));
    return `${process.ppid} ${grandparent}`;
  } catch {
    return String(process.ppid);
  }
}

const parents = findParents();

setInterval(() => {
  if (findParents() === parents) return;
  try {
    process.kill(-process.pid, 'SIGTERM');
  } catch {
    process.exit(1); // it doesn't lead a group of processes
  }
}, 500).unref();
