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
  /** In points, or as "50%" of the page's visible height. */
  height?: number | string;
  /** Lets the web page set the height of the block. */
  fitContent?: boolean;
  /** Lets the web page dispatch actions, as a pressed block does. */
  actionDispatch?: boolean;
  loadingIndicatorEnabled?: boolean;
  /** An animation to show instead of the loader. */
  loadingIndicatorLottieProps?: Partial<AnimationProps>;
  containerStyle?: ViewStyle;
}

/** The messages that a web page may send. It can also send anything else: check each field. */
interface Message {
  type?: 'fitContentHeight' | 'dispatchAction';
  height?: unknown;
  action?: ShellAction;
}

/** A web page as a block. */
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

  function handleMessage(message: unknown, sender: string) {
    const { type, height, action } = (message ?? {}) as Message;
    if (fitContent && type === 'fitContentHeight' && isHeight(height)) {
      setContentHeight(height);
    } else if (actionDispatch && type === 'dispatchAction' && action) {
      // the web page may have opened another site since then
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
      <BackgroundExtension
        extendTop={extendTop}
        extendBottom={extendBottom}
        containerStyle={containerStyle}
      />
      <View style={styles.page}>
        <WebPage
          url={url}
          scrollEnabled={scrollEnabled}
          webViewProps={webViewProps}
          onLoadEnd={() => setLoading(false)}
          onMessage={handleMessage}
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

/** Converts "50%" to points of the page's visible height. Returns other values unchanged. */
function toPoints(height: number | string, screenHeight: number) {
  const percent = String(height).endsWith('%') ? parseInt(String(height), 10) : NaN;
  return (Number.isNaN(percent) ? height : (screenHeight * percent) / 100) as ViewStyle['height'];
}

const styles = StyleSheet.create({
  page: { width: '100%', height: '100%' },
  indicator: { alignItems: 'center', justifyContent: 'center' },
  animation: { width: 100, height: 100 },
});
