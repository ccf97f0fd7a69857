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

  network.answer = () => ({ status: 409 });
  expect(await update()).toMatchObject({ ok: false, status: 409 });
});
