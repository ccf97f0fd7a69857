import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useSettledText } from '~/kit/hooks/useSettledText';
import { KitIcon, KitInput, KitListItem } from '~/kit/KitComponents';
import { useLoad } from '~/kit/loading/useLoad';
import { KitColors, KitRadius, KitShadow } from '~/kit/tokens';
import { type PlaceDetails, PlacesService, type PlaceSuggestion } from '~/service/PlacesService';

interface PlacesAutocompleteProps {
  onPlaceSelected(prediction: PlaceSuggestion, details: PlaceDetails): void;
  /** Called when the details of the selected place can't be loaded. The field keeps its address. */
  onError?(): void;
  /** The text of the field. Without it, the field keeps its own text. */
  value?: string;
  onChangeText?(text: string): void;
  label?: string;
  placeholder?: string;
  /** Style of the panel with the suggestions. */
  listWrapperStyle?: StyleProp<ViewStyle>;
  testID?: string;
  /** Of the text field alone. */
  inputTestID?: string;
}

/** How long people pause before a search starts. */
const pauseMs = 250;

/**
 * Safari gives a pressed button no focus. The field would lose it all the same, and the suggestions would
 * close before they notice the press.
 */
const keepFocus = Platform.OS === 'web' && {
  onMouseDown: (event: { preventDefault(): void }) => event.preventDefault(),
};

/** A text field that suggests places while people type. They can ignore the suggestions. */
export function PlacesAutocomplete({
  onPlaceSelected,
  onError,
  value,
  onChangeText,
  label,
  placeholder,
  listWrapperStyle,
  testID = '',
  inputTestID,
}: PlacesAutocompleteProps) {
  const { t } = useTranslation('common');
  const [ownText, setOwnText] = useState('');
  /** What to search for. Empty hides the suggestions. */
  const [typed, setTyped] = useState('');
  const query = useSettledText(typed, typed ? pauseMs : 0);
  /** The place whose details are loading. */
  const selected = useRef<PlaceSuggestion>(undefined);

  const { data: places = [] } = useLoad(
    query && ['places', query],
    ({ signal }, text) => PlacesService.findPlaces(text, signal),
    { isPublic: true },
  );
  const isOpen = typed !== '' && query !== '' && places.length > 0;

  function changeText(text: string) {
    setOwnText(text);
    onChangeText?.(text);
  }

  async function select(place: PlaceSuggestion) {
    selected.current = place;
    setTyped('');
    changeText(place.description);
    const details = await PlacesService.getPlace(place.place_id).catch(() => undefined);
    if (selected.current !== place) return; // people have typed or selected something else meanwhile
    if (details) onPlaceSelected(place, details);
    else onError?.();
  }

  /** In browsers the focus event tells which element gets the focus. */
  function closeOnLeave(event: any) {
    if (!event.currentTarget?.contains?.(event.relatedTarget)) setTyped('');
  }

  return (
    <View
      testID={testID}
      style={isOpen && styles.overNeighbours}
      {...(Platform.OS === 'web' && { onBlur: closeOnLeave })}>
      <KitInput
        label={label}
        placeholder={placeholder ?? t('searchForAPlace')}
        autoComplete="address-line1"
        value={value ?? ownText}
        onChangeText={text => {
          selected.current = undefined;
          changeText(text);
          setTyped(text.trim());
        }}
        testID={inputTestID}
      />
      {isOpen && (
        <View style={[KitShadow.l, styles.list, listWrapperStyle]} {...keepFocus}>
          {places.map(place => {
            const [title, ...subtitle] = place.description.split(', ');
            return (
              <KitListItem
                key={place.place_id}
                title={title}
                subtitle={subtitle.join(', ')}
                ImageComponent={
                  <KitIcon name="not-filled-location" size={20} color={KitColors.N600} />
                }
                rightIcon=""
                onPress={() => void select(place)}
              />
            );
          })}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  overNeighbours: { zIndex: 2 },
  list: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    marginTop: 4,
    borderRadius: KitRadius.m,
    backgroundColor: KitColors.N0,
    overflow: 'hidden',
  },
});
