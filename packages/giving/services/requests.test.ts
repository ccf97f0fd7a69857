import { network } from '#test/fakeNetwork';

import { LocationService } from '~/service/LocationService';
import { PeopleService } from '~/service/PeopleService';

import { DonationsService } from './DonationsService';
import { EndUserService } from './EndUserService';
import { PaymentsService } from './PaymentsService';

const token = 'ann';
const id = '7';
const data: any = { amount: 1 };
const filters = [
  ['org_key', 'grace'],
  ['end-user.id', '7'],
] as const;
const donor = 'filter[org_key]=grace&filter[end-user.id]=7';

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
  [
    'POST /payments/v1/setup-intents',
    () => PaymentsService.CreateSetupIntentRequest({ token, data }),
  ],
  [
    'GET /payments/v1/instruments?sort=-created_at&filter[org_key]=grace&include=end-user&timestamp',
    () =>
      PaymentsService.GetInstruments({
        token,
        sort: '-created_at',
        filters: [['org_key', 'grace']],
        includes: ['end-user'],
      }),
  ],
  [
    'PATCH /payments/v1/instruments/7',
    () => PaymentsService.UpdateInstrument({ id, token, body: data }),
  ],
  [
    'GET /end-user-auth/v1/end-users/7?filter[org_key]=grace&include=profiles&timestamp',
    () =>
      EndUserService.GetEUA({
        id,
        token,
        filters: [['org_key', 'grace']],
        includes: ['profiles'],
      }),
  ],
  [
    'GET /people/v1/profiles/7?include=address&timestamp',
    () => PeopleService.GetProfile({ id, token, includes: ['address'] }),
  ],
  ['PATCH /people/v1/profiles/7', () => PeopleService.UpdateProfile({ id, token, body: data })],
])('%s', async (request, send) => {
  await send();
  const [{ url, method, headers, body }] = network.sent;
  const address = url.replace(/timestamp=\d+/, 'timestamp').replace('http://localhost:4000', '');
  expect(`${method} ${address}`).toBe(request);
  expect(headers.Authorization).toBe(`Bearer ${token}`);
  expect(body).toBe(/^(POST|PATCH)/.test(request) ? JSON.stringify(data) : undefined);
});

test('countries and their states are in `data`', async () => {
  const countries = [{ code: 'US', name: 'United States' }];
  network.answer = () => ({ body: { count: 1, _embedded: { countries } } });
  expect((await LocationService.getAllCountries()).data).toEqual({ countries });

  network.answer = () => ({ status: 503, body: { errors: [{ detail: 'Closed.' }] } });
  await expect(LocationService.getAllSubdivisions('US')).rejects.toThrow('Closed.');
});
