import debug from 'debug';
import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { Animation, type AnimationProps } from '~/kit/animation/Animation';
import { KitLoader } from '~/kit/KitComponents';
import type { ShellAction } from '~/kit/ShellAction';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { viewName, WebPage, type WebPageProps } from '~/kit/webPage/WebPage';

import type { BlockProps } from '../../BlockData';
import { getBlockMargins } from '../../blockStyle';
import { useBlockPageContext } from '../../page/BlockPageContext';
import { BackgroundExtension } from '../BackgroundExtension';
import { mayAct } from './mayAct';

const log = debug('umo:blocks:BrowserBlock');

interface BrowserBlockProps extends BlockProps, Omit<WebPageProps, 'onLoadEnd' | 'onMessage'> {
  /** In points, or as "50%" of the screen's height. */
  height?: number | string;
  /** The page may say how high it is. */
  fitContent?: boolean;
  /** The page may do what any block may do when it is pressed. */
  actionDispatch?: boolean;
  loadingIndicatorEnabled?: boolean;
  /** An animation in place of the spinner. */
  loadingIndicatorLottieProps?: Partial<AnimationProps>;
  containerStyle?: ViewStyle;
}

/** What a page may send us. It can also send anything else. */
interface Message {
  type?: 'fitContentHeight' | 'dispatchAction';
  height?: unknown;
  action?: ShellAction;
}

/** A web page within the page. */
export function BrowserBlock({
  url = '',
  height = '100%',
  fitContent = false,
  actionDispatch = false,
  scrollEnabled,
  webViewProps = {},
  loadingIndicatorEnabled = false,
  loadingIndicatorLottieProps,
  containerStyle,
  extendTop,
  extendBottom,
  insetStyle,
  horizontalSpacing,
  ...spacings
}: BrowserBlockProps) {
  const { viewPortHeight, edgeSpacing } = useScreenContext({ fixedSpacingType: horizontalSpacing });
  const { dispatchAction } = useBlockPageContext();
  const [isLoading, setLoading] = useState(true);
  const [contentHeight, setContentHeight] = useState<number>();

  function receive(message: unknown, sender: string) {
    const { type, height, action } = (message ?? {}) as Message;
    if (fitContent && type === 'fitContentHeight' && isHeight(height)) {
      setContentHeight(height);
    } else if (actionDispatch && type === 'dispatchAction' && action) {
      // by now the page may have led to somebody else's
      if (!mayAct(sender, [url, webViewProps.source?.uri])) return;
      log(`Received action dispatch from ${viewName}:`, action);
      void dispatchAction(action);
    }
  }

  return (
    <View
      style={[
        insetStyle,
        getBlockMargins(spacings),
        { marginHorizontal: edgeSpacing },
        containerStyle,
        { height: (fitContent ? contentHeight : undefined) ?? toPoints(height, viewPortHeight) },
      ]}>
      <BackgroundExtension {...{ extendTop, extendBottom, containerStyle }} />
      <View style={styles.page}>
        <WebPage
          {...{ url, scrollEnabled, webViewProps }}
          onLoadEnd={() => setLoading(false)}
          onMessage={receive}
        />
        {loadingIndicatorEnabled && isLoading && (
          <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.indicator]}>
            {loadingIndicatorLottieProps ? (
              <Animation style={styles.animation} {...loadingIndicatorLottieProps} />
            ) : (
              <KitLoader />
            )}
          </View>
        )}
      </View>
    </View>
  );
}

const isHeight = (height: unknown): height is number =>
  Number.isFinite(height) && Number(height) >= 0;

/** "50%" as a part of the screen; what is no such text goes to the view as it is. */
function toPoints(height: number | string, screenHeight: number) {
  const percent = String(height).endsWith('%') ? parseInt(String(height), 10) : NaN;
  return (Number.isNaN(percent) ? height : (screenHeight * percent) / 100) as ViewStyle['height'];
}

const styles = StyleSheet.create({
  page: { width: '100%', height: '100%' },
  indicator: { alignItems: 'center', justifyContent: 'center' },
  animation: { width: 100, height: 100 },
});
