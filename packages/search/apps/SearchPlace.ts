import { searchConstants } from '~/listItems/searchConstants';

/** A place near which people search. */
export interface SearchPlace {
  place_id: string;
  description: string;
  /** Missing until it has been looked up. */
  geometry?: { lat: number; lng: number };
}

const name = searchConstants.VALUE_CURRENT_LOCATION;

/** The position of the device. */
export const CurrentLocationPlace: SearchPlace = { place_id: name, description: name };

export const isCurrentLocation = (place?: SearchPlace) => place?.place_id === name;
