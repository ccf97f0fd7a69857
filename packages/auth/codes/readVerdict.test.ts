/*
 * Gives the same refusals to `readVerdict` as answers to a phone code and to an e-mail code, and
 * expects a special verdict only for the phone.
 */
import { readVerdict } from './readVerdict';

/**
 * `identity_tokens` must exist, because the 404 case destructures it.
 */
const refusal = (status: number, error: object) =>
  ({ status, json: async () => ({ error, identity_tokens: {} }) }) as Response;

test.each([
  [423, { detail: 'too many failed attempts' }, 'phoneDisabled'],
  [404, { code: 'resource_not_found' }, 'withoutAccount'],
])(
  'the status %s has a special meaning only for codes by phone',
  async (status, error, verdict) => {
    expect((await readVerdict(refusal(status, error), 'phone')).is).toBe(verdict);
    expect((await readVerdict(refusal(status, error), 'email')).is).toBe('unknown');
  },
);
