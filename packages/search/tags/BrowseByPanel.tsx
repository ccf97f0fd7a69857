/*
 * Asks the search service for the total of each browse type and lists the types whose total is
 * above zero. The rows keep the order of browseTypes, whichever request answers first. Pressing a
 * row opens the "Browse" route with the tag type, the apps and the sort order, which match the
 * parameters of TagBrowseScreen. Until the load is ready, its status takes the place of the list.
 */
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, View } from 'react-native';

import { KitIcon, KitListItem, KitText, LoadStatus } from '~/kit/KitComponents';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useRouter } from '~/kit/navigation/useRouter';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { KitColors, KitFontSize, KitSpacing } from '~/kit/tokens';
import { facets, TAG_TYPES } from '~/service/SearchService';

import { ScrollingRows } from '../components/SearchPageWrapper';
import { browseTypes } from './browseTypes';

/** Leads to the topics, the speakers and the books of the Bible, as far as the apps have any. */
export function BrowseByPanel({ appFilterValue }: { appFilterValue: string }) {
  const { t } = useTranslation(['search', 'carPlay']);
  const { open } = useRouter();
  const { viewPortWidth } = useScreenContext();

  const load = useLoad(
    ['browse-types', appFilterValue],
    async (read, appFilterValue) => {
      // The requests run at the same time, and Promise.all puts each total at the index of its
      // type. If one request rejects, the whole load rejects, so a partial list can't appear.
      const counts = await Promise.all(
        browseTypes.map(async ({ tagType }) => {
          const { total } = jsonOf(await facets({ appFilterValue, tagType, ...read }));
          return total as number;
        }),
      );
      // Totals of 12, 0 and 5 keep the first and third type and drop the second. A missing total
      // is dropped too, since undefined > 0 is false.
      return browseTypes.filter((_, index) => counts[index] > 0);
    },
    { storedFirst: true, isPublic: true },
  );

  if (load.status !== 'ready') {
    return (
      <View style={styles.status}>
        <LoadStatus load={load} />
      </View>
    );
  }
  // With nothing to browse, the heading goes as well.
  if (load.data.length === 0) return null;
  return (
    <ScrollingRows>
      <View
        style={[styles.panel, { marginTop: viewPortWidth <= 640 ? KitSpacing.l : KitSpacing.xxl }]}>
        <KitText
          bold
          role="heading"
          fontSize={KitFontSize.m}
          color={KitColors.N900}
          marginBottom={KitSpacing.l}>
          {t('search:browseBy')}
        </KitText>
        {load.data.map(({ tagType, textKey, icon }, index) => (
          <KitListItem
            key={tagType}
            title={t(textKey)}
            topBorder={index === 0}
            ImageComponent={
              <View aria-hidden>
                <KitIcon name={icon} size={24} color={KitColors.N300} />
              </View>
            }
            onPress={() => {
              Keyboard.dismiss();
              // Speakers open with the most media first, topics and scripture in the order of
              // their values.
              const sortByTagCount = tagType === TAG_TYPES.SPEAKER;
              open('Browse', { appFilterValue, tagType, sortByTagCount });
            }}
          />
        ))}
      </View>
    </ScrollingRows>
  );
}

const styles = StyleSheet.create({
  status: { padding: KitSpacing.xl },
  panel: { marginHorizontal: KitSpacing.xl },
});
