/*
 * Lays out the page of a series: a banner over a blurred or plain header area, the title with a
 * share button, the description and the list of items. The series may still be absent, so the
 * sections read it with optional chaining and render without it. A full-page loader depends on two
 * things, the arrival of the series and a report from the list that its first page has settled.
 * Scrolling is watched here and handed to the list, which loads more at the end.
 */
import debug from 'debug';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useScrolledToEnd } from '~/kit/hooks/useScrolledToEnd';
import { hostPlatform } from '~/kit/host';
import { KitHtml } from '~/kit/html/KitHtml';
import { KitContainer, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitFontSize, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { buildShortLink } from '~/player/share/buildShortLink';

import { AspectRatioBox } from '../frame/AspectRatioBox';
import { BackgroundHeader } from '../frame/BackgroundHeader';
import { FullPageLoader } from '../frame/FullPageLoader';
import { ImageContainer } from '../frame/ImageContainer';
import { KIT_CONTAINER_SIZE, useContentTop } from '../frame/measures';
import { MediaPageWrapper } from '../frame/MediaPageWrapper';
import { ScrollableApp } from '../frame/ScrollableApp';
import { ShareButton } from '../frame/ShareButton';
import { useLoaderUntilReady } from '../frame/useLoaderUntilReady';
import { findImage, type MediaSeries } from '../mediaRecords';
import { useAutoRotate } from '../useAutoRotate';
import { MediaItemsList } from './MediaItemsList';

/**
 * Writes only when this namespace is enabled in `debug`.
 */
const log = debug('keld:media:mediaSeries:index');

interface MediaSeriesProps {
  /** Absent while it is loading. */
  mediaSeries?: MediaSeries;
}

/** The page of a series: its banner, its description, and a list of its items. */
export function MediaSeriesScreen({ mediaSeries }: MediaSeriesProps) {
  // Runs on every render of the screen, not just on the first, so a second line in the log doesn't
  // mean that the page was opened again.
  log(`Launching media series screen in ${hostPlatform}`);
  return (
    <MediaPageWrapper source="mediaSeries">
      <MediaSeriesApp mediaSeries={mediaSeries} />
    </MediaPageWrapper>
  );
}

/**
 * A component of its own, so that its hooks run below `MediaPageWrapper` and can read any context
 * that the wrapper provides. In `MediaSeriesScreen` they would run above it.
 */
function MediaSeriesApp({ mediaSeries }: MediaSeriesProps) {
  useAutoRotate();
  const marginTop = useContentTop();
  const { onScroll, scrolledToEnd } = useScrolledToEnd();
  // Goes from false to true and is never set back, so a later reload of the list doesn't count as
  // the page being unready.
  const [isListReady, setListReady] = useState(false);
  // The content below is mounted whatever `isLoading` says. The list has to be there to load its
  // items and call `onReady`. If it were rendered only after loading, `isListReady` would stay
  // false.
  const isLoading = useLoaderUntilReady(Boolean(mediaSeries), isListReady);
  // The background uses the banner or nothing. The framed picture falls back to the `wide` image,
  // so a series without a banner still shows a picture there if it has a wide one.
  const banner = findImage(mediaSeries, 'banner');
  return (
    <>
      <FullPageLoader show={isLoading} />
      <ScrollableApp onScroll={onScroll}>
        <BackgroundHeader image={banner} aspectRatioType="banner" />
        <KitContainer size={KIT_CONTAINER_SIZE} noFlex style={{ marginTop }}>
          <AspectRatioBox type="banner" style={[styles.banner, KitShadow.xl]}>
            <ImageContainer image={banner ?? findImage(mediaSeries, 'wide')} />
          </AspectRatioBox>
          <SeriesMetadataSection mediaSeries={mediaSeries} />
          <DescriptionSection mediaSeries={mediaSeries} />
          <MediaItemsList
            mediaSeries={mediaSeries}
            scrolledToEnd={scrolledToEnd}
            onReady={() => setListReady(true)}
          />
        </KitContainer>
      </ScrollableApp>
    </>
  );
}

function SeriesMetadataSection({ mediaSeries }: MediaSeriesProps) {
  const { t } = useTranslation('mediaDetail');
  const colors = useSchemeColors();
  const { customPath } = useShellContext().url;
  // Built on every render, also while the series is absent. The short code is undefined until
  // then, and the link follows once the series arrives.
  const shortLink = buildShortLink({ shortCode: mediaSeries?.short_code, customPath });
  return (
    <View style={styles.metadata}>
      <View style={styles.titles}>
        <KitText
          role="heading"
          aria-level={1}
          extraBold
          fontWeight="900"
          fontSize={KitFontSize.xxl}
          lineHeight={28}
          color={colors.text}>
          {mediaSeries?.title}
        </KitText>
        {mediaSeries?.subtitle ? (
          <KitText fontSize={16} lineHeight={22} color={colors.text} marginTop={KitSpacing.xs}>
            {mediaSeries.subtitle}
          </KitText>
        ) : null}
      </View>
      <ShareButton
        shortLink={shortLink}
        aria-label={t('share')}
        iconBackgroundColor="transparent"
        style={styles.share}
      />
    </View>
  );
}

/**
 * The outer view stays even without a summary, so its bottom margin keeps the list at the same
 * distance from the title.
 */
function DescriptionSection({ mediaSeries }: MediaSeriesProps) {
  const { colorForScheme } = useThemeContext();
  const colors = useSchemeColors();
  // The same threshold that gives the list its `s` size. Here it changes only the line height, and
  // the font size stays the same.
  const isSmall = useSizeClass().sizeClassV2 < SizeClassV2.S;
  return (
    <View style={styles.description}>
      {mediaSeries?.summary ? (
        <KitHtml
          content={mediaSeries.summary}
          expandable
          numberOfLines={3}
          fontSize={KitFontSize.s}
          lineHeight={isSmall ? KitFontSize.l : KitFontSize.xl}
          textColor={colorForScheme({ light: KitColors.N600, dark: KitColors.N300 })}
          urlColor={colors.textSoft}
          fadeColor={colors.background}
        />
      ) : null}
    </View>
  );
}

/**
 * `flexShrink` on the titles makes a long title wrap inside the row. Without it, the text would
 * keep its full width and push the share button out, because views in React Native don't shrink by
 * default.
 */
const styles = StyleSheet.create({
  banner: { borderRadius: KitRadius.m },
  metadata: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginVertical: KitSpacing.l,
  },
  titles: { flexShrink: 1 },
  // its circle is invisible: the icon stands at the edge, in line with the title
  share: { marginTop: -KitSpacing.s, marginRight: -KitSpacing.m },
  description: { marginBottom: KitSpacing.xl },
});
