/*
 * Runs failed responses through handleError and explainFailure and compares the text that a donor
 * would read.
 */
import i18n from '~/kit/i18n';
import { handleError } from '~/service/ServiceResponse';

import { explainFailure } from './explainFailure';

// An undefined reason stands for the general text. Status 503 gets it despite its detail, as it
// isn't an explained status; 404 is one, but its HTML holds no message.
test.each([
  [422, { errors: [{ detail: 'this fund is closed.' }] }, 'This fund is closed.'],
  [503, { errors: [{ detail: 'upstream timed out' }] }, undefined],
  [404, '<html>Blocked by your school</html>', undefined],
])('after a %i with %j, a donor reads the reason only in the service’s own words', (...row) => {
  const [status, data, reason] = row;
  const message = `The service answered with status ${status}`;
  const text = typeof data === 'string' ? data : JSON.stringify(data);
  const response = handleError({ message, response: { status, headers: {}, data, text } });
  const t = i18n.getFixedT(null, 'giving');
  expect(explainFailure(response, t)).toBe(reason ?? t('errorUnknown'));
});
