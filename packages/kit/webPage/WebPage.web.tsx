import { type CSSProperties, useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet } from 'react-native';

import { runsScript } from '../openAddress';
import type { WebPageProps } from './WebPage';

export const viewName = 'iframe';

/**
 * The page may do what other pages do, except navigate the church's page around it. Without a
 * sandbox, browsers allow that after the first click in the iframe.
 */
const sandbox = [
  'allow-downloads',
  'allow-forms',
  'allow-modals',
  'allow-popups',
  'allow-popups-to-escape-sandbox',
  'allow-presentation',
  'allow-same-origin',
  'allow-scripts',
].join(' ');

export function WebPage({ url = '', webViewProps, onLoadEnd, onMessage }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const receive = useEffectEvent(onMessage);

  useEffect(() => {
    const listen = ({ source, data, origin }: MessageEvent) => {
      if (source === frame.current?.contentWindow) receive(data, origin);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  const style = StyleSheet.flatten(webViewProps?.style) as CSSProperties;
  return (
    <iframe
      ref={frame}
      src={url && !runsScript(url) ? url : undefined}
      title={url.split('/')[2]}
      sandbox={sandbox}
      allowFullScreen
      onLoad={onLoadEnd}
      style={{ width: '100%', height: '100%', border: 0, ...style }}
    />
  );
}
