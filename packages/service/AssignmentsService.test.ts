/*
 * Checks the request that carries a volunteer's answer, using a fake network that records each
 * request in `network.sent` and replies with `network.answer`.
 */
import { network } from '#test/fakeNetwork';

import { AssignmentsService } from './AssignmentsService';

test('sends the confirmation to the assignment, and returns the result', async () => {
  const body = { confirmation_status: 'denied', confirmation_reason: 'A wedding' } as const;
  const update = () => AssignmentsService.updateConfirmationStatus({ id: '7', body, token: 'ann' });
  expect(await update()).toMatchObject({ status: 200 });
  const [sent] = network.sent;
  expect(sent.url).toBe('http://localhost:4000/zedoz-proxy/v1/assignments/7/response');
  expect(sent).toMatchObject({ method: 'PATCH', headers: { Authorization: 'Bearer ann' } });
  expect(JSON.parse(sent.body!)).toEqual(body);

  // A refused request resolves with `ok: false` instead of rejecting, so the caller has to look at
  // the result.
  network.answer = () => ({ status: 409 });
  expect(await update()).toMatchObject({ ok: false, status: 409 });
});

test('an id from outside leads to no other resource', async () => {
  const body = { confirmation_status: 'denied', confirmation_reason: '' } as const;
  const id = '../../../feeds/api/v1/profile/x?';
  await AssignmentsService.updateConfirmationStatus({ id, body, token: 'ann' });
  // `new URL` resolves "../" segments, so the path would leave "assignments" if the id were
  // inserted without encoding its slashes.
  expect(new URL(network.sent[0].url).pathname).toMatch(/^\/zedoz-proxy\/v1\/assignments\//);
});
