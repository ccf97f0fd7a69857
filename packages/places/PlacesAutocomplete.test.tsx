/*
 * Checks how the address field hands over a selected place, with both calls of PlacesService
 * mocked. Each test types, waits for the suggestion and presses it. The details come at once in
 * the first test, and only after more typing in the second.
 */
import { act, press, screen, show, type, waitFor } from '#test';

import { PlacesService } from '~/service/PlacesService';

import { PlacesAutocomplete } from './PlacesAutocomplete';

const place = { place_id: '1', description: '12 Pine Street, Boulder' };
const details = {
  address_components: [],
  formatted_address: '',
  geometry: { location: { lat: 40, lng: -105 } },
};

test('suggests places while people type, and reports the one that they select', async () => {
  jest.spyOn(PlacesService, 'findPlaces').mockResolvedValue([place]);
  jest.spyOn(PlacesService, 'getPlace').mockResolvedValue(details);
  const onPlaceSelected = jest.fn();
  await show(<PlacesAutocomplete label="Address" onPlaceSelected={onPlaceSelected} />);
  await type(screen.getByLabelText('Address'), '12 Pi');
  await press(await screen.findByText('12 Pine Street'));
  await waitFor(() => expect(onPlaceSelected).toHaveBeenCalledWith(place, details));
  // The list shows only the part before the first comma, while the field gets the whole
  // description, so this text is gone once the list has closed.
  expect(screen.queryByText('12 Pine Street')).toBeNull();
  expect(screen.getByDisplayValue(place.description)).toBeTruthy();
});

test('ignores the details of a place when people have typed something else meanwhile', async () => {
  jest.spyOn(PlacesService, 'findPlaces').mockResolvedValue([place]);
  // Keeps the promise's resolver, so that the test decides when the details arrive.
  let answer = (_: typeof details) => {};
  jest.spyOn(PlacesService, 'getPlace').mockReturnValue(new Promise(resolve => (answer = resolve)));
  const onPlaceSelected = jest.fn();
  await show(<PlacesAutocomplete label="Address" onPlaceSelected={onPlaceSelected} />);
  await type(screen.getByLabelText('Address'), '12 Pi');
  await press(await screen.findByText('12 Pine Street'));
  // Typing clears the selected place, so `select` stops after its await.
  await type(screen.getByLabelText('Address'), '14 Pine Street');
  await act(async () => answer(details));
  expect(onPlaceSelected).not.toHaveBeenCalled();
});
