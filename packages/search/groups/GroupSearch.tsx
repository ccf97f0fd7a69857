/*
 * Renders the search for an app's groups and holds its state: the typed text, and the filters,
 * which start from the type in the address. Every render derives one request from both, and the
 * results list hands it to findResults. The filter panel returns its choice through setFilters,
 * and the chosen types are written back to the address. What can be chosen comes from two loads
 * keyed by the app, plus fixed schedule options. Window size and platform decide which parts stay
 * above the list and which scroll with it.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { GroupType } from '~/groups/groupRecords';
import { GroupsService } from '~/groups/services/GroupsService';
import { hostPlatform } from '~/kit/host';
import { KitText } from '~/kit/KitComponents';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';
import { isWithinIframe } from '~/kit/utilities/frame';
import { DOMAIN_GROUPS } from '~/service/searchDomains';

import { NoResults } from '../components/NoResults';
import { SearchInput } from '../components/SearchInput';
import { SearchPageWrapper } from '../components/SearchPageWrapper';
import { SearchResultsList } from '../components/SearchResultsList';
import { findResults } from '../findResults';
import { useAddressParam, useSearchText } from '../useSearchText';
import {
  buildGroupFilter,
  cityOptions,
  type FilterOptions,
  getScheduleOptions,
  groupTypeOptions,
  noFilters,
} from './filters';
import { GroupFilters } from './GroupFilters';
import { GroupResultRow } from './GroupResultRow';

/** The types and the cities of the app's groups. They are missing until they have loaded. */
function useFilterOptions(appKey: string): FilterOptions {
  // The loader gets the parts of the key after its first one as arguments, so the inner appKey is
  // the one the data is stored under.
  const { data: types } = useLoad(
    ['group-types', appKey],
    async ({ signal }, appKey) => {
      const { _embedded } = jsonOf(await GroupsService.GetGroupTypes({ appKey, signal }));
      return groupTypeOptions(_embedded?.['group-types']?.map(({ name }: GroupType) => name) ?? []);
    },
    { isPublic: true },
  );
  // Labels carry the number of groups, as in "Springfield, IL (2)", so cities need the whole list
  // of locations before they can be offered.
  const { data: cities } = useLoad(
    ['group-cities', appKey],
    async ({ signal }, appKey) => {
      const { _embedded } = jsonOf(await GroupsService.GetGroupLocations({ appKey, signal }));
      return cityOptions(_embedded?.locations ?? []);
    },
    { isPublic: true },
  );
  // Until a load has data its filter has an empty list, while the schedule options are there from
  // the first render.
  return { groupType: types ?? [], groupLocations: cities ?? [], ...getScheduleOptions() };
}

/** Between several types in the address. Names may contain commas. */
const separator = '|';

interface GroupSearchProps {
  q?: string;
  /** The type that is chosen at first. */
  type?: string;
}

/** The search for public groups of an app. */
export function GroupSearch({ q, type }: GroupSearchProps) {
  const { t } = useTranslation('search');
  const { appKey, title: appTitle, timezone } = useShellContext().app;
  const { sizeClass, windowHeight } = useSizeClass();
  const isSmall = sizeClass === SizeClass.Small;
  const { text, setText, query } = useSearchText(q);
  const options = useFilterOptions(appKey);
  // Read on the first render only; a later change of the prop leaves the filters alone.
  // "team|small_group" gives two options, without waiting for the loaded types. The check for an
  // empty type matters because splitting an empty string would give one option without a name.
  const [filters, setFilters] = useState<FilterOptions>({
    ...noFilters,
    groupType: groupTypeOptions(type ? type.split(separator) : []),
  });
  // Joined with the same separator that splits the prop above, so an address can be opened again
  // with the same types. The other filters don't go into the address.
  useAddressParam('type', filters.groupType.map(({ value }) => value).join(separator));

  const heading = appTitle && !isWithinIframe() && (
    <KitText
      extraBold
      black
      center
      role="heading"
      fontSize={isSmall ? 24 : 36}
      lineHeight={isSmall ? 30 : 44}
      style={styles.heading}>
      {t('pageTitleDiscoverGroups', { appTitle })}
    </KitText>
  );
  // a phone is too low for a heading that stays while the list scrolls, and sideways for anything else
  const isPhone = hostPlatform !== 'web';
  // A phone held sideways, say 390 high, is low; a browser window of that height is not.
  const isLow = isPhone && windowHeight < 480;
  // Side by side when there is width for it. On a small but low screen both halves share the
  // width, otherwise the filters take a fixed 300.
  const isRow = !isSmall || isLow;
  const fields = (
    <View style={[styles.fields, isRow && styles.row]}>
      <SearchInput
        value={text}
        setValue={setText}
        placeholder={t('inputPlaceholder_groups')}
        style={isRow && styles.wide}
      />
      <View style={isRow && (isSmall ? styles.wide : styles.filters)}>
        <GroupFilters options={options} applied={filters} onApply={setFilters} />
      </View>
    </View>
  );
  // Three layouts: the web keeps heading and fields above the list, an upright phone lets the
  // heading scroll as the list's header, and a low phone scrolls the fields and drops the heading.
  // The text "hope" is sent as "hope*", and no text as "matchall", so filters work without any
  // text.
  return (
    <SearchPageWrapper>
      {!isPhone && heading}
      {!isLow && fields}
      <SearchResultsList
        request={{
          domain: DOMAIN_GROUPS,
          query: query ? `${query}*` : 'matchall',
          filterQuery: buildGroupFilter(appKey, filters, timezone?.name),
        }}
        load={(read, request) => findResults({ ...request, ...read })}
        renderItem={({ item }) => <GroupResultRow item={item} />}
        header={isLow ? fields : isPhone && heading}
        empty={<NoResults />}
      />
    </SearchPageWrapper>
  );
}

const styles = StyleSheet.create({
  heading: {
    alignSelf: 'center',
    maxWidth: 550,
    marginHorizontal: KitSpacing.l,
    marginTop: KitSpacing.s,
    marginBottom: KitSpacing.xl,
  },
  fields: { marginHorizontal: KitSpacing.xl, marginBottom: KitSpacing.l, gap: KitSpacing.m },
  row: { flexDirection: 'row' },
  wide: { flex: 1 },
  filters: { width: 300 },
});
