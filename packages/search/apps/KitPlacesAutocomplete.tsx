import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useSettledText } from '~/kit/hooks/useSettledText';
import { HiddenPage, type HiddenPageHandle } from '~/kit/webPage/HiddenPage';

import { getPlacesPage } from './placesPage';
import type { SearchPlace } from './SearchPlace';

interface KitPlacesAutocompleteProps {
  /** What people have typed. Empty text has no suggestions. */
  value: string;
  setPlaces(places: SearchPlace[]): void;
  /** The place whose position is needed. */
  selectedPlace?: SearchPlace;
  setSelectedPlaceWithGeometry(place: SearchPlace): void;
  /** Shows the hidden page with its log, and uses the key for development. */
  developerModeEnabled?: boolean;
}

type Message =
  | { type: 'initialize' }
  | { type: 'places'; input: string; places?: SearchPlace[] }
  | { type: 'geometry'; input: string; geometry: SearchPlace['geometry'] };

/** How long people pause before a search starts. */
const pauseMs = 500;

/** Finds places by their names, in a hidden web page. */
export function KitPlacesAutocomplete(props: KitPlacesAutocompleteProps) {
  const { value, selectedPlace, developerModeEnabled } = props;
  const placeId = selectedPlace?.place_id;
  const page = useRef<HiddenPageHandle>(null);
  const [html] = useState(() => getPlacesPage(developerModeEnabled));
  const [isReady, setReady] = useState(false);
  const query = useSettledText(value, value ? pauseMs : 0);

  const clear = useEffectEvent(() => props.setPlaces([]));
  useEffect(() => {
    if (!query) clear();
    else if (isReady) page.current?.call('emitPlacesForInput', query);
  }, [query, isReady]);

  useEffect(() => {
    if (placeId && isReady) page.current?.call('emitGeometryForInput', placeId);
  }, [placeId, isReady]);

  function receive(message: Message) {
    if (message.type === 'initialize') setReady(true);
    // answers to older texts and places are too late
    if (message.type === 'places' && message.input === value) props.setPlaces(message.places ?? []);
    if (message.type === 'geometry' && selectedPlace && message.input === placeId)
      props.setSelectedPlaceWithGeometry({ ...selectedPlace, geometry: message.geometry });
  }

  return (
    <HiddenPage
      ref={page}
      html={html}
      isShown={developerModeEnabled}
      onMessage={message => receive(message as Message)}
    />
  );
}
