import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { CastButton, useCastReceiver } from '~/kit/casting/casting';
import { dispatch } from '~/kit/dispatch';
import { KitTouchableIcon, LeftNavButton } from '~/kit/KitComponents';
import { addNativeListener } from '~/kit/nativeEvents';
import { dismissHostedModal, getMediaPlaybackStateInfo } from '~/kit/NativeHelpers';
import { EActionHandlers } from '~/kit/ShellAction';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { type RouteName, RouteNames } from './routeTable';

/** The parameters of a screen that change its header. */
interface HeaderParams {
  /** "light" for white icons. */
  topNavIconTheme?: 'light' | 'dark';
  showHeaderRight?: boolean;
  /** What the connected cast receiver plays. */
  castUrl?: string;
}

interface ScreenProps {
  route: { name: string; params?: object };
  navigation: { canGoBack(): boolean; goBack(): void };
}

const withMedia: string[] = [
  RouteNames.LiveChat,
  RouteNames.MediaDetail,
  RouteNames.MediaSeries,
] satisfies RouteName[];

/** The header is transparent and has no title: the screens begin under it. */
export function nativeShellScreenOptions({ navigation, route }: ScreenProps) {
  const params: HeaderParams = route.params ?? {};
  const { topNavIconTheme = 'light', castUrl } = params;
  const color = topNavIconTheme === 'light' ? KitColors.N0 : KitColors.N1000;
  const hasRight = params.showHeaderRight ?? withMedia.includes(route.name);
  const leave = () => (navigation.canGoBack() ? navigation.goBack() : dismissHostedModal());
  return {
    // the live chat has its own buttons, in the player
    ...(route.name === RouteNames.LiveChat && {
      headerShown: false,
      animation: 'slide_from_bottom' as const,
    }),
    headerTransparent: true,
    headerShadowVisible: false,
    headerTitle: () => null,
    headerBackVisible: false,
    headerLeft: () => <LeftNavButton color={color} onPress={leave} />,
    headerRight: hasRight ? () => <NativeShellHeaderRight {...{ color, castUrl }} /> : undefined,
    statusBarStyle: topNavIconTheme,
  };
}

function NativeShellHeaderRight({ color, castUrl }: { color: string; castUrl?: string }) {
  const [isPlaying, setPlaying] = useState(false);
  useEffect(() => {
    const update = ({ mediaItemShortCode }: { mediaItemShortCode?: string }) =>
      setPlaying(Boolean(mediaItemShortCode));
    getMediaPlaybackStateInfo().then(update, () => {}); // there is no shell
    return addNativeListener('MediaPlaybackStateChanged', update);
  }, []);

  const receiver = useCastReceiver();
  useEffect(() => {
    if (castUrl) receiver?.load(castUrl);
  }, [castUrl, receiver]);

  return (
    <View style={styles.buttons}>
      <CastButton color={color} />
      {isPlaying && <NowPlayingButton color={color} style={styles.nowPlaying} />}
    </View>
  );
}

/** Opens the shell's player, which goes on playing while the user looks at other pages. */
function NowPlayingButton({ color, style }: { color: string; style?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation('media');
  return (
    <KitTouchableIcon
      name="now-playing"
      aria-label={t('nowPlaying')}
      buttonSize={40}
      size={32}
      underlayColor="transparent"
      color={color}
      onPress={() => void dispatch({ handler: EActionHandlers.Audio })}
      style={style}
    />
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', marginRight: KitSpacing.m },
  nowPlaying: { marginLeft: KitSpacing.l },
});
