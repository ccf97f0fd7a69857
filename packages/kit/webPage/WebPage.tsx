import { StyleSheet } from 'react-native';
import { WebView, type WebViewProps } from 'react-native-webview';

/** How the log calls what draws the page. */
export const viewName = 'WebView';

export interface WebPageProps {
  url?: string;
  scrollEnabled?: boolean;
  /** Settings of the phones' web view. Browsers take the style alone. */
  webViewProps?: Omit<WebViewProps, 'source'> & { source?: { uri?: string } };
  onLoadEnd(): void;
  /** `sender` is the address of the page that shows by now, or its origin. */
  onMessage(message: unknown, sender: string): void;
}

export const WebPage = ({ url = '', scrollEnabled, webViewProps, ...props }: WebPageProps) => (
  <WebView
    source={{ uri: url }}
    scrollEnabled={scrollEnabled}
    onLoadEnd={props.onLoadEnd}
    onMessage={({ nativeEvent: { data, url: sender } }) => props.onMessage(parse(data), sender)}
    {...(webViewProps as WebViewProps)}
    style={[styles.page, webViewProps?.style]}
  />
);

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

const styles = StyleSheet.create({ page: { width: '100%', height: '100%' } });
