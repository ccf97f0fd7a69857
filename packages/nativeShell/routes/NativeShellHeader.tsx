import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { CastButton, useCastReceiver } from '~/kit/casting/casting';
import { dispatch } from '~/kit/dispatch';
import { KitTouchableIcon } from '~/kit/KitComponents';
import { addNativeListener } from '~/kit/nativeEvents';
import { getMediaPlaybackStateInfo } from '~/kit/NativeHelpers';
import { BackButton } from '~/kit/navigation/Pages';
import { EActionHandlers } from '~/kit/ShellAction';
import { KitColors, KitSpacing } from '~/kit/tokens';

/** The parameters of a page that change its header. */
interface HeaderParams {
  /** "light" for white icons. */
  topNavIconTheme?: 'light' | 'dark';
  showHeaderRight?: boolean;
  /** What the connected cast receiver plays. */
  castUrl?: string;
}

interface ScreenProps {
  route: { params?: object };
}

/**
 * The header is transparent and has no title: the pages begin under it. The parameters of a page replace
 * the defaults.
 */
export const getHeader =
  (defaults: HeaderParams = {}) =>
  ({ route }: ScreenProps) => {
    const params: HeaderParams = { ...defaults, ...route.params };
    const { topNavIconTheme = 'light', showHeaderRight, castUrl } = params;
    const color = topNavIconTheme === 'light' ? KitColors.N0 : KitColors.N1000;
    return {
      headerTransparent: true,
      headerTitle: () => null,
      headerBackVisible: false,
      headerLeft: () => <BackButton color={color} />,
      headerRight: showHeaderRight
        ? () => <NativeShellHeaderRight color={color} castUrl={castUrl} />
        : undefined,
      statusBarStyle: topNavIconTheme,
    };
  };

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
