/*
 * Shows a modal in which one country is chosen from a list with flags and calling codes. The
 * number of countries and the window height set the height of the card, and the same measurement
 * decides whether there is a search field. The picker inside filters the countries by the query,
 * marks the selected one and scrolls to it. Measurement, list layout and row style share one fixed
 * row height, so they have to change together.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type FlatList, StyleSheet, View } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import { KitList } from '../lists/KitList';
import KitModalV2 from '../overlays/KitModalV2';
import { SizeClassV2, useSizeClass } from '../sizes/SizeClass';
import { KitText } from '../text/KitText';
import { KitColors, KitSpacing } from '../tokens';
import { KitTouchable } from '../touch/KitTouchable';
import { findCountries } from './countrySearch';
import { KitInput } from './KitInput';
import type { PhoneCountry } from './PhoneCountry';

interface CountryCodeSelectorModalProps extends CountryListProps {
  isVisible: boolean;
  onClose(): void;
}

interface CountryListProps {
  countries: PhoneCountry[];
  /**
   * Without it no row has a check mark and the list stays at the top.
   */
  selectedCountry?: PhoneCountry;
  /**
   * Pressing a row calls this but not onClose, so closing the modal after a choice is up to the
   * caller.
   */
  onCountrySelect(country: PhoneCountry): void;
}

/**
 * The list computes row offsets from this without measuring, so a row that grew taller would put
 * scrolling off. The vertical padding of 2 * 16 leaves 24 for the content, and names are cut to
 * one line.
 */
const rowHeight = 56;
const titleHeight = 50;
const gaps = 3 * KitSpacing.l;

/** High enough for all countries, up to 85% of the window. If they don't fit, there is a search. */
export function measurePicker(count: number, windowHeight: number) {
  // With 20 countries, title and rows alone need 50 + 20 * 56 = 1170. A window of 800 allows 680,
  // so the height is 680 and there is a search. The search field isn't counted here: it appears
  // only when the height is capped, and then the list gives up the room.
  const needed = titleHeight + gaps + count * rowHeight;
  const maxHeight = 0.85 * windowHeight;
  return { height: Math.min(needed, maxHeight), hasSearch: needed > maxHeight };
}

/** Chooses the country of a phone number. */
export function CountryCodeSelectorModal({
  isVisible,
  onClose,
  ...list
}: CountryCodeSelectorModalProps) {
  const { sizeClassV2, windowHeight } = useSizeClass();
  // Measured with all countries, not those found, so the card keeps its height and its search
  // field while someone types.
  const { height, hasSearch } = measurePicker(list.countries.length, windowHeight);
  // Relies on the order of the size classes: below L the card is a sheet at the bottom with full
  // width, from L on it is 700 wide.
  const isSheet = sizeClassV2 < SizeClassV2.L;
  return (
    <KitModalV2
      isVisible={isVisible}
      onClose={onClose}
      coverScreen
      noScrollView
      avoidKeyboard
      anchorBottom={isSheet}
      modalStyle={{ ...styles.card, height, width: isSheet ? '100%' : 700 }}>
      <CountryPicker {...list} hasSearch={hasSearch} />
    </KitModalV2>
  );
}

/** A component of its own, so that the query is reset when the modal closes. */
function CountryPicker({
  countries,
  selectedCountry,
  onCountrySelect,
  hasSearch,
}: CountryListProps & { hasSearch: boolean }) {
  const { t } = useTranslation('auth');
  const [query, setQuery] = useState('');
  const found = findCountries(countries, query);
  // Compares region codes, because countries can share a calling code, as the United States and
  // Canada do, and because the selected country may be another object than the one in the list.
  const isSelected = ({ regionCode }: PhoneCountry) => regionCode === selectedCountry?.regionCode;
  // The index is that of the filtered rows, and -1 if no country is selected or the query hides
  // it.
  const list = useScrolledTo(found.findIndex(isSelected), found);

  return (
    <View style={styles.content}>
      <KitText h1 black style={styles.sides} testID="modalPhoneNumberTitle">
        {t('selectYourCountryCode')}
      </KitText>
      {hasSearch ? (
        <KitInput
          testID="countrySearchInput"
          style={styles.sides}
          leftIcon={<KitIcon name="search" size={20} color={KitColors.N500} />}
          placeholder={t('searchCountries')}
          placeholderTextColor={KitColors.N500}
          autoCorrect={false}
          value={query}
          onChangeText={setQuery}
        />
      ) : null}
      <KitList
        ref={list}
        testID="countriesList"
        role="group"
        aria-label="Countries list"
        style={styles.list}
        animationEnabled={false}
        keyboardShouldPersistTaps="handled"
        data={found}
        keyExtractor={country => country.regionCode}
        getItemLayout={(_, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
        initialNumToRender={20}
        maxToRenderPerBatch={20}
        updateCellsBatchingPeriod={50}
        windowSize={10}
        renderItem={({ item }) => (
          <CountryRow
            country={item}
            isSelected={isSelected(item)}
            onPress={() => {
              onCountrySelect(item);
              // Brings back the whole list in case the modal stays open after the choice.
              setQuery('');
            }}
          />
        )}
        ListEmptyComponent={
          <KitText center gray style={styles.note}>
            {t(query.trim() ? 'noCountriesFound' : 'noCountriesAvailable')}
          </KitText>
        }
      />
    </View>
  );
}

/** Scrolls a row to the middle once, soon after the list mounts, unless the rows change by then. */
function useScrolledTo(index: number, rows: PhoneCountry[]) {
  const list = useRef<FlatList<PhoneCountry>>(null);
  const hasScrolled = useRef(false);
  useEffect(() => {
    // A missing row doesn't use up the one scroll: if a selected country turns up in a later
    // render, the list still goes to it.
    if (hasScrolled.current || index < 0) return;
    hasScrolled.current = true;
    // Can reach rows that aren't rendered yet, since getItemLayout gives their offsets: row 100
    // begins at 5600.
    const scroll = () => list.current?.scrollToIndex({ index, viewPosition: 0.5, animated: false });
    const timer = setTimeout(scroll, 50);
    // Other rows make the index stale, and it could lie beyond the end of a shorter list, where
    // scrollToIndex throws. As hasScrolled is set already, a cancelled scroll isn't planned again.
    return () => clearTimeout(timer);
  }, [index, rows]);
  return list;
}

function CountryRow({
  country: { name, callingCode, flag },
  isSelected,
  onPress,
}: {
  country: PhoneCountry;
  isSelected: boolean;
  onPress(): void;
}) {
  // A long name shrinks and is cut, so that the calling code stays visible; the automatic margin
  // pushes the check mark to the far end.
  return (
    <KitTouchable
      noRadius
      role="button"
      aria-label={`${name} ${callingCode}`}
      onPress={onPress}
      style={styles.row}>
      <View style={styles.rowContent}>
        <KitText fontSize={20}>{flag}</KitText>
        <KitText fontSize={14} color={KitColors.N1000} numberOfLines={1} style={styles.name}>
          {name}
        </KitText>
        <KitText fontSize={16} color={KitColors.N1000}>{`(${callingCode})`}</KitText>
        {isSelected ? (
          <View style={styles.check}>
            <KitIcon name="check" size={20} color={KitColors.N1000} />
          </View>
        ) : null}
      </View>
    </KitTouchable>
  );
}

/**
 * The card has no padding at the sides, so rows reach its edges; the title, the search field and
 * the rows each bring their own.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: 0, paddingBottom: 0 },
  content: { flex: 1, gap: KitSpacing.l },
  sides: { paddingHorizontal: KitSpacing.l },
  list: { flex: 1 },
  row: {
    minHeight: rowHeight,
    justifyContent: 'center',
    paddingVertical: 16,
    paddingHorizontal: KitSpacing.l,
  },
  rowContent: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.xs },
  name: { flexShrink: 1 },
  check: { marginLeft: 'auto' },
  note: { padding: KitSpacing.xl },
});
