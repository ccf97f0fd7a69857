import { type ComponentRef, type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';

import { parseMessage } from './WebPage';

export interface HiddenPageHandle {
  /** Calls a function that the page defines, with one text. */
  call(name: string, text: string): void;
}

export interface HiddenPageProps {
  ref?: Ref<HiddenPageHandle>;
  /** Our own markup. The page sends messages with `postToApp(record)`. */
  html: string;
  /** Shows the page to developers. */
  isShown?: boolean;
  onMessage(message: unknown): void;
}

/** A web page that nobody sees, for outside libraries that need one. */
export function HiddenPage({ ref, html, isShown = false, onMessage }: HiddenPageProps) {
  const view = useRef<ComponentRef<typeof WebView>>(null);
  useImperativeHandle(ref, () => ({
    call: (name, text) => view.current?.injectJavaScript(`${name}(${JSON.stringify(text)}); true;`),
  }));
  return (
    <View aria-hidden={!isShown} style={isShown ? styles.shown : styles.hidden}>
      <WebView
        ref={view}
        source={{ html: `<script>${postToApp}</script>${html}` }}
        originWhitelist={['*']}
        onMessage={({ nativeEvent }) => {
          const message = parseMessage(nativeEvent.data);
          if (message) onMessage(message);
        }}
      />
    </View>
  );
}

const postToApp = `
  const postToApp = message => window.ReactNativeWebView.postMessage(JSON.stringify(message));`;

const styles = StyleSheet.create({
  hidden: { width: 0, height: 0, opacity: 0 },
  shown: { width: 400, height: 200 },
});
