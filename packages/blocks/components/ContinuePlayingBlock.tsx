/*
 * Shows a horizontal row of the media a signed-in user played last, taken from `data` or loaded
 * for this user and app. While nothing has arrived, it shows placeholder tiles that can't be
 * pressed. An empty result gives a message, and a failed load without items gives nothing at all.
 * Presses on a tile or on the title go straight to `dispatch`, not through the page's context.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { CONTEXT_TYPES, ImageServiceType, NATIVE_EVENT_KEY } from '~/kit/constants';
import { dispatch } from '~/kit/dispatch';
import { HorizontalScroll, IconBox, MenuRow, RowTitle } from '~/kit/KitComponents';
import { useLoad } from '~/kit/loading/useLoad';
import { PresentationStyle } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import type { TileItem } from '~/kit/tiles/TileItem';
import { KitSpacing } from '~/kit/tokens';
import { parseImageUrl } from '~/kit/utilities/images';
import { fetchMediaPlays } from '~/media/fetchMediaPlays';

import type { BlockProps } from '../BlockData';
import { useReloadWithPage } from '../page/useReloadWithPage';

/** The size of the logo on a tile. */
const logoSize = 76;

interface ContinuePlayingBlockProps extends Pick<BlockProps, 'insetStyle'> {
  appKey?: string;
  /** Items to show instead of the user's own. */
  data?: TileItem[];
}

/** Media that the signed-in user has played last in the app. A press continues them. */
export function ContinuePlayingBlock({ appKey, data, insetStyle }: ContinuePlayingBlockProps) {
  const { t } = useTranslation('continuePlaying');
  const { app, tokens, user } = useShellContext();
  const { edgeSpacing } = useScreenContext();
  const { sizeClass } = useSizeClass();
  const isSignedIn = Boolean(tokens.user);
  // Without a token the id is dropped even if `user` is still set, so nothing loads for a
  // signed-out user.
  const userID = isSignedIn ? user?.id : undefined;

  // The key is falsy if the user, the app or the need for a request is missing, and then nothing
  // is requested. The user's id is part of the key so that a late response for one user can't show
  // up for the next.
  const plays = useLoad(
    userID && appKey && !data && ['media-plays', userID, appKey],
    ({ getFromCache, signal }, userID, appKey) => {
      const context = getFromCache ? CONTEXT_TYPES.CACHE : CONTEXT_TYPES.NETWORK;
      return fetchMediaPlays({ context, user: { userID }, appKey, signal });
    },
    { storedFirst: true },
  );
  useReloadWithPage(plays.reload);

  const items: TileItem[] | undefined = data ?? plays.data;
  // Undefined items mean "not known", an empty array means "none played". Only the first hides the
  // block, and only once the load has ended.
  if (!isSignedIn || (!items && !plays.isLoading)) return null;

  const padding = KitSpacing.l + (sizeClass === SizeClass.Small ? 0 : edgeSpacing);
  const logo = parseImageUrl(
    app.branding?.silhouetteLogo,
    logoSize,
    logoSize,
    ImageServiceType.ImagePng,
  );
  const title = t('headerTitle');
  // False while the items are undefined, so the empty message can't flash up during the load.
  const isEmpty = items?.length === 0;
  return (
    <View style={[styles.block, insetStyle]}>
      {isEmpty ? (
        <View style={{ paddingHorizontal: padding }}>
          <RowTitle title={title} showViewMore={false} />
          <MenuRow picture={<IconBox name="media" />} title={t('emptyPlayHistoryMessage')} />
        </View>
      ) : (
        <HorizontalScroll
          title={title}
          showViewMore={Boolean(items)}
          onTitlePressed={showAll}
          data={items ?? placeholders}
          onItemPressed={items && (({ action }) => void dispatch(action))}
          firstItemPadding={padding}
          silhouetteLogoImage={logo}
        />
      )}
    </View>
  );
}

/** Empty tiles while the items load. The spaces keep the lines of the texts. */
const placeholders: TileItem[] = Array(4).fill({ title: '\u00a0', subtitle: '\u00a0' });

/**
 * Opens the full list as a modal. The block passes this only to the scroller, so the title above
 * the empty message doesn't open it.
 */
const showAll = () =>
  void dispatch({
    handler: 'mediaList',
    presentationStyle: PresentationStyle.Modal,
    nativeEventKey: NATIVE_EVENT_KEY.CONTINUE_PLAYING,
  });

const styles = StyleSheet.create({ block: { marginTop: KitSpacing.xxl } });
