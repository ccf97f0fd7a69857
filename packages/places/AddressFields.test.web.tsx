/*
 * Checks how AddressFields keeps the state in step with the country, and when it shows the fields
 * below the street. showAddress mocks the location service and renders a small parent form that
 * owns the address, choose plays the user's selection, and the tests read the result from the
 * shared `address`.
 */
import { fireEvent } from '@testing-library/react';
import { useState } from 'react';

import { act, screen, show, waitFor } from '#test';

import { LocationService } from '~/service/LocationService';

import { AddressFields } from './AddressFields';
import type { PostalAddress } from './PostalAddress';

const regions = (...codes: string[]) => codes.map(code => ({ code, name: `Name of ${code}` }));
/**
 * WA is in two countries, so a move can keep it. MC has an empty list, while CA has no entry,
 * which makes its request fail.
 */
const states: Record<string, string[]> = { US: ['TX', 'WA'], AU: ['NSW', 'WA'], MC: [] };

let address: PostalAddress;

async function showAddress(state: string) {
  const meta = { meta: {} as any, status: 200 };
  jest.spyOn(LocationService, 'getAllCountries').mockResolvedValue({
    ...meta,
    data: { countries: regions('AU', 'MC', 'CA', 'US') },
  });
  jest.spyOn(LocationService, 'getAllSubdivisions').mockImplementation(async country => {
    if (!states[country]) throw new Error('no connection');
    return { ...meta, data: { subdivisions: regions(...states[country]) } };
  });
  function Form() {
    const [fields, setFields] = useState<PostalAddress>({
      street: '1 Elm Street',
      street2: '',
      city: 'Austin',
      postal_code: '78701',
      state,
      country: 'US',
    });
    // Each render stores the latest fields here, out of the component's reach.
    address = fields;
    return (
      <AddressFields
        address={fields}
        onChange={getChanges => setFields(latest => ({ ...latest, ...getChanges(latest) }))}
      />
    );
  }
  await show(<Form />);
  await screen.findByLabelText('Country / region');
}

function choose(label: string) {
  // The change event needs the option's value, such as 'AU', not its visible label.
  const option = screen.getByText(label) as unknown as HTMLOptionElement;
  fireEvent.change(option.closest('select')!, { target: { value: option.value } });
}

test.each([
  ['a state that the new country lacks is emptied', 'TX', 'AU', ''],
  ['one that it has, too, stays', 'WA', 'AU', 'WA'],
  ['a country without states empties it', 'TX', 'MC', ''],
  ['it stays while the list of states can’t be loaded', 'TX', 'CA', 'TX'],
])('after a move, %s', async (_, state, country, expected) => {
  await showAddress(state);
  choose(`Name of ${country}`);
  // Without this wait the CA case could pass before its states were even requested, as TX is
  // expected from the start.
  await waitFor(() => expect(LocationService.getAllSubdivisions).toHaveBeenCalledWith(country));
  await waitFor(() => expect([address.country, address.state]).toEqual([country, expected]));
});

test('an address that arrives after the form shows all its fields, which stay when it is emptied', async () => {
  const empty = { street: '', street2: '', city: '', postal_code: '', state: '', country: 'US' };
  let setAddress = (_: PostalAddress) => {};
  function Form() {
    const [fields, setFields] = useState(empty);
    setAddress = setFields;
    return <AddressFields address={fields} onChange={() => {}} />;
  }
  await show(<Form />);
  // The country is already 'US', but it doesn't count as a filled field.
  expect(screen.queryByLabelText('City')).toBeNull();
  await act(async () => setAddress({ ...empty, street: '1 Elm Street' }));
  screen.getByLabelText('City');
  await act(async () => setAddress(empty));
  screen.getByLabelText('City');
});

test('a stored state that the list lacks is left alone', async () => {
  await showAddress('XX');
  // The list must have arrived first, or the check would prove nothing. No country was chosen, so
  // no state is awaited and 'XX' stays.
  await screen.findByText('Name of TX');
  expect(address.state).toBe('XX');
});
