/*
 * Asks Google for places that match a text, then for the details of one of them, and converts both
 * answers to the types below. The `place_id` of a suggestion is what `getPlace` takes. Both
 * requests share the language and the key header.
 */
import settings from '#settings';

import { getEnvironment } from '~/kit/environment';

import { request } from './request';

export interface PlaceSuggestion {
  place_id: string;
  /** The address in one line. */
  description: string;
}

export interface AddressComponent {
  long_name: string;
  short_name: string;
  /** Such as "locality" or "postal_code". */
  types: string[];
}

export interface PlaceDetails {
  address_components: AddressComponent[];
  formatted_address: string;
  geometry: { location: { lat: number; lng: number } };
}

const language = 'en';
/**
 * Read anew for each request, so the key needn't be known when the module loads. Without one, the
 * header is empty.
 */
const headers = () => ({ 'X-Goog-Api-Key': getEnvironment().googleMapsKey ?? '' });

/** Google's search for places. The requests have none of the app's headers, and reject if they fail. */
export const PlacesService = {
  async findPlaces(text: string, signal?: AbortSignal): Promise<PlaceSuggestion[]> {
    const { data } = await request({
      url: `${settings.placesService}/places:autocomplete`,
      method: 'POST',
      headers: headers(),
      data: { input: text, languageCode: language },
      signal,
    });
    // The answer may lack `suggestions`, and entries without a `placePrediction` are dropped, so
    // the result can be empty but is an array.
    return (data.suggestions ?? []).flatMap(({ placePrediction: place }: any) =>
      place ? [{ place_id: place.placeId, description: place.text.text }] : [],
    );
  },

  async getPlace(placeId: string, signal?: AbortSignal): Promise<PlaceDetails> {
    // Name each field here that is read below: without `location`, reading its `latitude` would
    // throw.
    const fields = 'addressComponents,formattedAddress,location';
    const { data } = await request({
      url: `${settings.placesService}/places/${encodeURIComponent(placeId)}?languageCode=${language}`,
      method: 'GET',
      headers: { ...headers(), 'X-Goog-FieldMask': fields },
      signal,
    });
    return {
      address_components: data.addressComponents.map(({ longText, shortText, types }: any) => ({
        long_name: longText,
        short_name: shortText,
        types,
      })),
      formatted_address: data.formattedAddress,
      geometry: { location: { lat: data.location.latitude, lng: data.location.longitude } },
    };
  },
};
