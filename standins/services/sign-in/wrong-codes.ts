import type { Message } from '../control/messages.ts';
import type { Fixtures } from '../fixtures.ts';
import type { ServiceRequest } from '../http/service.ts';

interface CodeSettings {
  /** The right code. It is the same for everybody. */
  code: string;
  /** After this many wrong codes in a row, the phone number or e-mail address is blocked. */
  attempts: number;
  blocked_seconds: number;
}

interface WrongCodes {
  /** The phone number or e-mail address that the codes were sent to. */
  id: string;
  count: number;
  blocked_until?: string;
}

export type CodeError = { attemptsLeft: number } | { blockedSeconds: number };

export function sendCode(request: ServiceRequest, kind: Message['kind'], to: string): void {
  const { code } = request.data.one<CodeSettings>('sign-in');
  request.sendMessage({ kind, to, text: `Your code is ${code}.` });
}

/** Returns `undefined` if the code is right. A wrong code counts towards the block. */
export function checkCode(data: Fixtures, recipient: string, code: unknown): CodeError | undefined {
  const settings = data.one<CodeSettings>('sign-in');
  const all = data.list<WrongCodes>('wrong-codes');
  const existing = all.find(({ id }) => id === recipient);

  const blockedSeconds = Math.ceil((Date.parse(existing?.blocked_until ?? '') - Date.now()) / 1000);
  if (blockedSeconds > 0) return { blockedSeconds };
  if (code === settings.code) {
    forgetWrongCodes(data, recipient);
    return undefined;
  }

  const entry = existing ?? { id: recipient, count: 0 };
  if (!existing) all.push(entry);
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
