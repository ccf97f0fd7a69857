import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ImageServiceType, NATIVE_EVENT_KEY, RadiusStyle } from '~/kit/constants';
import { dispatch } from '~/kit/dispatch';
import { GridItem, KitButton, KitText, LoadStatus } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { FooterLoader } from '~/kit/loader/FooterLoader';
import { useShellContext } from '~/kit/ShellContext';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { IMAGE_HEIGHT, IMAGE_WIDTH } from '~/kit/tiles/HorizontalScroll';
import type { TileItem } from '~/kit/tiles/TileItem';
import { KitSpacing } from '~/kit/tokens';
import { parseImageUrl } from '~/kit/utilities/images';

import { useMediaList } from './useMediaList';

const logoSize = 76;

/** A list of media as large tiles, in one column or two. It loads more when the user scrolls. */
export function ListGrid({ name }: { name: string }) {
  const { t } = useTranslation(['continuePlaying', 'error', 'search']);
  const { list, isForbidden } = useMediaList(name);
  const { viewPortWidth, edgeSpacing } = useScreenContext();
  const { branding } = useShellContext().app;
  const columns = viewPortWidth <= 640 ? 1 : 2;
  const logo = parseImageUrl(
    branding?.silhouetteLogo,
    logoSize,
    logoSize,
    ImageServiceType.WhitePng,
  );

  const isEmpty = list.data?.length === 0 && !list.hasMore;
  if (isForbidden || isEmpty) {
    const isHistory = name === NATIVE_EVENT_KEY.CONTINUE_PLAYING;
    return (
      <View style={styles.status}>
        <KitText center>
          {t(
            isHistory ? 'continuePlaying:emptyPlayHistoryMessage' : 'search:noResultsTitle_browse',
          )}
        </KitText>
      </View>
    );
  }
  if (list.status !== 'ready') {
    return (
      <View style={styles.status}>
        <LoadStatus load={list} />
      </View>
    );
  }

  const renderTile = ({ item, index }: { item: TileItem; index: number }) => (
    <GridItem
      data={item}
      onPress={() => void dispatch(item.action)}
      averageColor={item.averageHexColor}
      aspectRatio={1.78}
      imageWidth={2 * IMAGE_WIDTH}
      imageHeight={2 * IMAGE_HEIGHT}
      imageRadius={RadiusStyle.Medium}
      ignoreImageLoad
      silhouetteLogoImage={logo}
      silhouetteLogoImageSize={logoSize}
      titleTextSize={16}
      width="100%"
      style={{
        width: `${100 / columns}%`,
        paddingLeft: index % columns ? 10 : edgeSpacing,
        paddingRight: index % columns === columns - 1 ? edgeSpacing : 10,
        marginBottom: KitSpacing.l,
      }}
    />
  );
  return (
    <KitList
      key={columns} // React Native can't change the columns of a list
      numColumns={columns}
      data={list.data}
      keyExtractor={(_, index) => `${index}`}
      renderItem={renderTile}
      contentContainerStyle={styles.tiles}
      onEndReached={list.onEndReached}
      ListFooterComponent={
        list.moreFailure ? (
          <KitButton secondary small title={t('error:retryButton')} onPress={list.loadMore} />
        ) : (
          <FooterLoader show={list.hasMore} marginBottom={KitSpacing.xl} />
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  status: { flex: 1, justifyContent: 'center', padding: KitSpacing.l },
  tiles: { paddingTop: KitSpacing.s, paddingBottom: KitSpacing.xl },
});
