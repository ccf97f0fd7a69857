/*
 * Pins the method, address, token and body that `DonationsService` hands to the network. Each row
 * pairs an expected request with the call that should cause it. The shared test body makes the
 * call and compares the first request that the fake network has recorded. The comparison is exact,
 * so the order of the query parameters counts too.
 */
import { network } from '#test/fakeNetwork';

import { DonationsService } from './DonationsService';

const token = 'ann';
const id = '7';
/**
 * The service passes the body on without reading it, so its shape doesn't matter here. `any` lets
 * one object stand for both a new gift and a change.
 */
const data: any = { amount: 1 };
const filters = [
  ['org_key', 'grace'],
  ['end-user.id', '7'],
] as const;
const donor = 'filter[org_key]=grace&filter[end-user.id]=7';

// The first element of a row is both the title of the test and the expected value.
test.each<[request: string, send: () => Promise<unknown>]>([
  [
    `GET /donations/v1/donations?sort=-auth_date&${donor}&page[number]=2&page[size]=20&include=funds&timestamp`,
    () =>
      DonationsService.GetDonations({
        token,
        sort: '-auth_date',
        filters,
        pages: [
          ['number', 2],
          ['size', 20],
        ],
        includes: ['funds'],
      }),
  ],
  [
    'GET /donations/v1/donations/7?include=instrument,funds&timestamp',
    () => DonationsService.GetDonation({ token, id, includes: ['instrument', 'funds'] }),
  ],
  [
    'GET /donations/v1/terminals?filter[short_code]=CHURCH&recurringID=7&timestamp',
    () =>
      DonationsService.GetDonationTerminals({
        token,
        filters: [['short_code', 'CHURCH']],
        recurringID: id,
      }),
  ],
  [
    `GET /donations/v1/recurring-donations?sort=next_process_at&${donor}&timestamp`,
    () => DonationsService.GetRecurringDonations({ token, sort: 'next_process_at', filters }),
  ],
  [
    'GET /wallet/v1/branding/7',
    () => DonationsService.GetDonationBranding({ token, terminal_id: id }),
  ],
  [
    'GET /wallet/v1/branding',
    () => DonationsService.GetDonationBranding({ token, terminal_id: '' }),
  ],
  [
    `GET /donations/v1/pledges?${donor}&include=campaigns,given&timestamp`,
    () => DonationsService.GetPledges({ token, filters, includes: ['campaigns', 'given'] }),
  ],
  [
    'POST /donations/v1/donations',
    () => DonationsService.CreateDonation({ appKey: 'CHURCH', token, data }),
  ],
  [
    'PATCH /donations/v1/recurring-donations/7',
    () => DonationsService.UpdateRecurringDonation({ id, token, body: data }),
  ],
  [
    'DELETE /donations/v1/recurring-donations/7',
    () => DonationsService.DeleteRecurringDonation({ id, token }),
  ],
])('%s', async (request, send) => {
  await send();
  const [{ url, method, headers, body }] = network.sent;
  // Timestamps differ from run to run, so the digits are dropped and only the presence of the
  // parameter is compared.
  const address = url.replace(/timestamp=\d+/, 'timestamp').replace('http://localhost:4000', '');
  expect(`${method} ${address}`).toBe(request);
  expect(headers.Authorization).toBe(`Bearer ${token}`);
  // GET and DELETE requests must have no body.
  expect(body).toBe(/^(POST|PATCH)/.test(request) ? JSON.stringify(data) : undefined);
});
