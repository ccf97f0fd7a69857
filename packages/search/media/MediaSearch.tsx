/*
 * Renders the search for media, in the current app or in favourite ones. The chosen app option
 * decides everything below it: its value limits the search, and its searchable flag decides
 * whether there is a search at all. From there the content is one of three: a notice, the panel
 * for browsing while there is no query, or the results.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useFavoriteAppsContext } from '~/app/FavoriteAppsContext';
import { getMemberAppsContext, useRootAppContext } from '~/app/RootAppContext';
import { SelectField } from '~/kit/fields/SelectField';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { DOMAIN_LIBRARY } from '~/service/searchDomains';

import { NoResults } from '../components/NoResults';
import { SearchEmptyState } from '../components/SearchEmptyState';
import { SearchInput } from '../components/SearchInput';
import { SearchPageWrapper } from '../components/SearchPageWrapper';
import { SearchResultRow } from '../components/SearchResultRow';
import { SearchResultsList } from '../components/SearchResultsList';
import { findResults } from '../findResults';
import { BrowseByPanel } from '../tags/BrowseByPanel';
import { useSearchText } from '../useSearchText';
import { initAppFilterOptions } from './appFilter';

/**
 * Sent as the type of each request, so that one list shows media items, speakers and topics
 * together.
 */
const types = ['media-item', 'tag:speaker', 'tag:topic'];

/** The search for sermons, speakers and topics. */
export function MediaSearch({ q }: { q?: string }) {
  const { t } = useTranslation('search');
  const { app } = useShellContext();
  const rootApp = useRootAppContext();
  const { favoriteApps } = useFavoriteAppsContext();
  const { text, setText, query } = useSearchText(q);
  const options = initAppFilterOptions(app, rootApp, favoriteApps);
  // Only the id is kept, so label, value and searchable come fresh from the options on each
  // render. The value wouldn't do as a key: in NORTH1 with SOUTH1 as the only favourite, both
  // "all" and "SOUTH1" have the value "SOUTH1".
  const [chosen, setChosen] = useState(app.appKey);
  // the favourites can change
  const option = options.find(({ id }) => id === chosen) ?? options[0];
  // If the chosen favourite is gone, this is the current app, which is the first option and is
  // there even without favourites.
  const { value: appFilterValue, searchable: isSearchable } = option;

  function renderContent() {
    // Comes before the check of the query, because text typed for another option can still be
    // there when people switch to an app without media search.
    if (!isSearchable) {
      const context = getMemberAppsContext(rootApp);
      return (
        <SearchEmptyState
          icon="search"
          title={t('notSearchableTitle')}
          description={t('notSearchableSubtitle', { context, rootAppTitle: rootApp?.title })}
        />
      );
    }
    // An empty query would otherwise be sent as a bare "*".
    if (!query) return <BrowseByPanel appFilterValue={appFilterValue} />;
    // The rows get the filter value as well as the request, so that a row knows which apps the
    // search covered.
    return (
      <SearchResultsList
        request={{ domain: DOMAIN_LIBRARY, appFilterValue, type: types, query: `${query}*` }}
        load={(read, request) => findResults({ ...request, ...read })}
        renderItem={row => <SearchResultRow {...row} appFilterValue={appFilterValue} />}
        empty={<NoResults />}
      />
    );
  }

  // The field stays visible but can't be edited where there is nothing to search. The choice of
  // apps shows only under a container root with another favourite besides the current app;
  // elsewhere the initial choice, the current app, stays.
  return (
    <SearchPageWrapper>
      <SearchInput
        autoFocus
        editable={isSearchable}
        value={text}
        setValue={setText}
        placeholder={t('inputPlaceholder_media')}
        style={styles.field}
      />
      {rootApp?.is_container && options.length > 1 && (
        <View style={[styles.field, styles.filter]}>
          <SelectField
            name={t('headerTitle')}
            items={options.map(({ id, label }) => ({ label, value: id }))}
            value={option.id}
            onValueChange={({ value }) => setChosen(String(value))}
          />
        </View>
      )}
      <View style={styles.gap} />
      {renderContent()}
    </SearchPageWrapper>
  );
}

const styles = StyleSheet.create({
  field: { marginHorizontal: KitSpacing.xl },
  filter: { marginTop: KitSpacing.m },
  gap: { height: KitSpacing.l },
});
