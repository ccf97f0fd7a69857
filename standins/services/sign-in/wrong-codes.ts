import type { Fixtures } from '../fixtures.ts';

interface CodeSettings {
  /** The code that everybody is sent. */
  code: string;
  /** How many wrong codes in a row close a number or address. */
  attempts: number;
  blocked_seconds: number;
}

interface WrongCodes {
  /** The phone number or e-mail address that the codes were sent to. */
  id: string;
  count: number;
  blocked_until?: string;
}

export type Problem = { attemptsLeft: number } | { blockedSeconds: number };

/** Nothing is wrong with the code that was sent. Any other one counts towards the lock-out. */
export function findProblem(data: Fixtures, recipient: string, code: unknown): Problem | undefined {
  const settings = data.one<CodeSettings>('sign-in');
  const all = data.list<WrongCodes>('wrong-codes');
  const known = all.find(({ id }) => id === recipient);

  const blockedSeconds = Math.ceil((Date.parse(known?.blocked_until ?? '') - Date.now()) / 1000);
  if (blockedSeconds > 0) return { blockedSeconds };
  if (code === settings.code) {
    forgetWrongCodes(data, recipient);
    return undefined;
  }

  const entry = known ?? { id: recipient, count: 0 };
  if (!known) all.push(entry);
  entry.count++;
  if (entry.count < settings.attempts) return { attemptsLeft: settings.attempts - entry.count };
  entry.count = 0;
  entry.blocked_until = new Date(Date.now() + settings.blocked_seconds * 1000).toISOString();
  return { blockedSeconds: settings.blocked_seconds };
}

export function forgetWrongCodes(data: Fixtures, recipient?: string): void {
  const all = data.list<WrongCodes>('wrong-codes');
  const index = all.findIndex(({ id }) => id === recipient);
  if (index >= 0) all.splice(index, 1);
}
