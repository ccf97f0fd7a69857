import { StyleSheet } from 'react-native';
import { WebView, type WebViewProps } from 'react-native-webview';

/** The name of this view in logs. */
export const viewName = 'WebView';

export interface WebPageProps {
  url?: string;
  scrollEnabled?: boolean;
  /** Props of the web view on phones. Browsers use only the style. */
  webViewProps?: Omit<WebViewProps, 'source'> & { source?: { uri?: string } };
  onLoadEnd(): void;
  /** `sender` is the URL of the page that is open now, in browsers only its origin. */
  onMessage(message: unknown, sender: string): void;
}

export const WebPage = ({ url = '', scrollEnabled, webViewProps, ...props }: WebPageProps) => (
  <WebView
    source={{ uri: url }}
    scrollEnabled={scrollEnabled}
    onLoadEnd={props.onLoadEnd}
    onMessage={({ nativeEvent: { data, url: sender } }) =>
      props.onMessage(parseMessage(data), sender)
    }
    {...(webViewProps as WebViewProps)}
    style={[styles.page, webViewProps?.style]}
  />
);

/** The message of a page. Undefined if it isn't JSON. */
export function parseMessage(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

const styles = StyleSheet.create({ page: { width: '100%', height: '100%' } });
