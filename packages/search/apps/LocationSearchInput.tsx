/*
 * A field whose typed text is kept here, while the parent owns the chosen place. A place without
 * `geometry` starts a lookup: the device's own position comes from `locate`, others from the
 * hidden page of `KitPlacesAutocomplete`. Either way the place goes back to the parent with its
 * position, or `onUserLocationError` is called.
 */
import { useEffect, useEffectEvent, useState } from 'react';

import { removeStoredItem, setStoredItem } from '~/kit/storage';
import { getUserLocation } from '~/kit/utilities/UserLocation';
import { searchConstants } from '~/listItems/searchConstants';

import { SearchInput } from '../components/SearchInput';
import { useForgetTyped } from '../useForgetTyped';
import { KitPlacesAutocomplete } from './KitPlacesAutocomplete';
import { isCurrentLocation, type SearchPlace } from './SearchPlace';

const storedKey = searchConstants.KEY_LOCATION_QUERY_DESCRIPTION;

/** How long the position of a place may take, for example without a connection. */
const timeoutMs = 15_000;

interface LocationSearchInputProps {
  placeholder: string;
  /** The chosen place. Its position comes later, with `setSelectedPlace`. */
  selectedPlace?: SearchPlace;
  setSelectedPlace(place?: SearchPlace): void;
  setLocationSuggestions(places: SearchPlace[]): void;
  /** Called when the position of the chosen place can't be found. */
  onUserLocationError(): void;
  onFocus(): void;
}

/** A field for a place. It suggests places while people type, which ends an earlier choice. */
export function LocationSearchInput(props: LocationSearchInputProps) {
  const { placeholder, selectedPlace, setSelectedPlace, setLocationSuggestions, onFocus } = props;
  const [text, setText] = useState('');
  const isCurrent = isCurrentLocation(selectedPlace);
  // Becomes undefined as soon as the position is there, which also makes the effect below clean up
  // its timer.
  const awaited = selectedPlace && !selectedPlace.geometry ? selectedPlace : undefined;

  const locate = useEffectEvent(async (isWanted: () => boolean) => {
    // `AppSearch` reads this when it opens, to begin with the user's position again.
    void setStoredItem(storedKey, searchConstants.VALUE_CURRENT_LOCATION);
    const position = await getUserLocation().catch(() => undefined);
    // People may have typed or chosen another place during the wait. A late position must not
    // replace that, and a late failure must not be reported.
    if (!isWanted()) return;
    if (!position) return props.onUserLocationError();
    const geometry = { lat: position.latitude, lng: position.longitude };
    setSelectedPlace({ ...selectedPlace!, geometry });
  });
  const giveUp = useEffectEvent(() => props.onUserLocationError());

  // The effect depends on the id and not on the object, so a new object for the same place doesn't
  // restart the lookup or its time limit.
  const awaitedId = awaited?.place_id;
  useEffect(() => {
    if (!awaitedId) return;
    let isWanted = true;
    if (isCurrent) void locate(() => isWanted);
    // The device's position needs no timer here, since `locate` reports its own failure.
    const timer = isCurrent ? undefined : setTimeout(() => giveUp(), timeoutMs);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [awaitedId, isCurrent]);

  function change(newText: string) {
    // Typing over the user's position also ends the stored choice, so the next visit doesn't
    // restore it.
    if (isCurrent) void removeStoredItem(storedKey);
    setText(newText);
    // The field shows the description of a chosen place before the typed text, so without this the
    // new text would not appear.
    setSelectedPlace(undefined);
  }
  // The user's position is left alone, because `change` would also remove its stored choice.
  useForgetTyped(() => {
    if (!isCurrent) change('');
  });

  return (
    <>
      <SearchInput
        icon="map-pin"
        placeholder={placeholder}
        value={selectedPlace?.description ?? text}
        setValue={change}
        onFocus={onFocus}
        isHighlighted={isCurrent}
      />
      <KitPlacesAutocomplete
        value={selectedPlace ? '' : text.trim()}
        setPlaces={setLocationSuggestions}
        selectedPlace={isCurrent ? undefined : awaited}
        setSelectedPlaceWithGeometry={setSelectedPlace}
      />
    </>
  );
}
