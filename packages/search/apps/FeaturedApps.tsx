/*
 * Lists the featured apps of a root app with the same list and rows as the search results, but
 * with another loader. `isAppKeyUMO` decides whether an introduction stands above them. An empty
 * answer shows no "no results" message, because nobody has searched for anything yet.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { isAppKeyUMO } from '~/kit/utilities/apps';

import { SearchResultRow } from '../components/SearchResultRow';
import { SearchResultsList } from '../components/SearchResultsList';
import { findFeaturedApps } from './findApps';

/** The apps that people can choose from before they search. */
export const FeaturedApps = ({ rootAppKey }: { rootAppKey: string }) => (
  <SearchResultsList
    request={{ appKey: rootAppKey }}
    load={findFeaturedApps}
    renderItem={row => <SearchResultRow {...row} />}
    header={isAppKeyUMO(rootAppKey) && <DirectoryHeader />}
    empty={null}
  />
);

/**
 * Its last text is the label of the rows that follow, so this belongs directly above the list, as
 * its header.
 */
function DirectoryHeader() {
  // The texts come from two namespaces, so each key below names its own: "featured" is in
  // `common`, the others are in `search`.
  const { t } = useTranslation(['search', 'common']);
  const colors = useSchemeColors();
  return (
    <View style={styles.header}>
      <View style={styles.icon}>
        <KitIcon name="discover" size={36} color={KitColors.N300} />
      </View>
      <KitText bold black center body1 role="heading">
        {t('search:discoverTitle_church')}
      </KitText>
      <KitText center body1>
        {t('search:discoverSubtitle_church')}
      </KitText>
      <KitText semiBold color={colors.text} style={styles.featured}>
        {t('common:featured')}
      </KitText>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: KitSpacing.xl },
  icon: { alignItems: 'center', marginVertical: KitSpacing.l },
  featured: { marginTop: KitSpacing.xxl, marginBottom: KitSpacing.l },
});
