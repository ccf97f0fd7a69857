/*
 * Searches member apps by text, near a place, or both. `AppSearch` holds the state that its two
 * fields share, and `renderContent` shows the first that applies: the list of places, a loader,
 * the featured apps, or results. A chosen place may arrive without `geometry`;
 * `LocationSearchInput` then looks it up and sets the place again, which lets the search begin.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, View } from 'react-native';

import { getMemberAppsContext, useRootAppContext } from '~/app/RootAppContext';
import { KitIcon, KitListItem, KitLoader, KitSnack } from '~/kit/KitComponents';
import { getStoredItem } from '~/kit/storage';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { getLocationPermission } from '~/kit/utilities/UserLocation';
import { searchConstants } from '~/listItems/searchConstants';

import { NoResults } from '../components/NoResults';
import { SearchInput } from '../components/SearchInput';
import { ScrollingRows, SearchPageWrapper } from '../components/SearchPageWrapper';
import { SearchResultRow } from '../components/SearchResultRow';
import { SearchResultsList } from '../components/SearchResultsList';
import { useSearchText } from '../useSearchText';
import { FeaturedApps } from './FeaturedApps';
import { findApps } from './findApps';
import { LocationSearchInput } from './LocationSearchInput';
import { CurrentLocationPlace, isCurrentLocation, type SearchPlace } from './SearchPlace';

/** The chosen place. At first the user's position, if they have searched near it before. */
function useSearchPlace() {
  const [place, setPlace] = useState<SearchPlace>();
  // Stays false until the stored choice has been read, so the featured apps don't appear for a
  // moment before a restored place replaces them.
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    async function restore() {
      const stored = await getStoredItem(searchConstants.KEY_LOCATION_QUERY_DESCRIPTION);
      const isCurrent = stored === searchConstants.VALUE_CURRENT_LOCATION;
      // only a press may ask for the permission
      if (isCurrent && (await getLocationPermission()) === 'granted')
        setPlace(CurrentLocationPlace);
      setReady(true);
    }
    void restore();
  }, []);
  return { place, setPlace, isReady };
}

/** The search for members of the root app, which are campuses, sites or churches. */
export function AppSearch({ q }: { q?: string }) {
  const { t } = useTranslation(['search', 'common']);
  const rootApp = useRootAppContext()!;
  const { text, setText, query } = useSearchText(q);
  const { place, setPlace, isReady } = useSearchPlace();
  // `LocationSearchInput` fills this while people type, but the list takes the place of the page's
  // content, so it is drawn here.
  const [suggestions, setSuggestions] = useState<SearchPlace[]>([]);
  const [isChoosingPlace, setChoosingPlace] = useState(false);

  function renderContent() {
    // Choosing a place closes the list although `isChoosingPlace` stays true. So typing in the
    // place field again, which unsets the place, brings the list back without a new focus.
    if (isChoosingPlace && !place) {
      return (
        <ScrollingRows>
          {[CurrentLocationPlace, ...suggestions].map((suggestion, index) => (
            <PlaceRow
              key={suggestion.place_id}
              place={suggestion}
              isFirst={index === 0}
              onPress={() => {
                Keyboard.dismiss();
                // This place may have no `geometry` yet. Setting it is what makes
                // `LocationSearchInput` look for the position, and the loader shows until then.
                setPlace(suggestion);
              }}
            />
          ))}
        </ScrollingRows>
      );
    }
    // A search has to wait for the coordinates: without them the position below would become
    // "undefined,undefined".
    if (!isReady || (place && !place.geometry)) {
      return (
        <View style={styles.loader}>
          <KitLoader />
        </View>
      );
    }
    // A place alone is enough for a search, so the featured apps need both the text and the place
    // to be empty.
    if (!query && !place) return <FeaturedApps rootAppKey={rootApp.id} />;
    // A place at latitude 40 and longitude -105 gives the position "40,-105". Without a place the
    // position stays undefined, and the text alone decides.
    const { lat, lng } = place?.geometry ?? {};
    return (
      <SearchResultsList
        request={{
          containerAppKey: rootApp.id,
          text: query,
          position: place && `${lat},${lng}`,
        }}
        load={findApps}
        renderItem={row => <SearchResultRow {...row} />}
        empty={<NoResults />}
      />
    );
  }

  return (
    <SearchPageWrapper>
      <SearchInput
        value={text}
        setValue={setText}
        onFocus={() => setChoosingPlace(false)}
        placeholder={t('search:inputPlaceholder', { context: getMemberAppsContext(rootApp) })}
        style={styles.field}
      />
      <View style={[styles.field, styles.place]}>
        <LocationSearchInput
          placeholder={t('search:inputPlaceholderLocation')}
          selectedPlace={place}
          setSelectedPlace={setPlace}
          setLocationSuggestions={setSuggestions}
          onFocus={() => setChoosingPlace(true)}
          onUserLocationError={() => {
            // The place must go as well: it still has no `geometry`, so keeping it would leave the
            // loader on the page.
            setPlace(undefined);
            KitSnack.show(t('common:currentLocationError'));
          }}
        />
      </View>
      {renderContent()}
    </SearchPageWrapper>
  );
}

interface PlaceRowProps {
  place: SearchPlace;
  isFirst: boolean;
  onPress(): void;
}

/**
 * The icon is the same for each place, so it is hidden from screen readers, which read the title.
 * The first row alone asks for a border above it.
 */
const PlaceRow = ({ place, isFirst, onPress }: PlaceRowProps) => (
  <KitListItem
    title={place.description}
    titleColor={isCurrentLocation(place) ? KitColors.brand : undefined}
    ImageComponent={
      <View aria-hidden>
        <KitIcon name="map-pin" size={20} color={KitColors.N300} />
      </View>
    }
    rightIcon=""
    topBorder={isFirst}
    onPress={onPress}
    style={styles.field}
  />
);

const styles = StyleSheet.create({
  field: { marginHorizontal: KitSpacing.xl },
  loader: { flex: 1, minHeight: 200, justifyContent: 'center' },
  place: { marginTop: KitSpacing.m, marginBottom: KitSpacing.l },
});
