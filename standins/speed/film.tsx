import Hls from 'hls.js';
import { useEffect, useRef } from 'react';
import { AppRegistry, type RootTag } from 'react-native';

/** The page that Keld's player is compared with: the browser's video element and the same library. */
function Film({ url }: { url: string }) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    const hls = new Hls();
    hls.loadSource(url);
    hls.attachMedia(video.current!);
  }, [url]);
  return (
    <>
      <video ref={video} width="100%" />
      <button onClick={() => void video.current!.play()}>Play</button>
    </>
  );
}

AppRegistry.registerComponent('Film', () => Film);
AppRegistry.runApplication('Film', {
  rootTag: document.getElementById('root') as unknown as RootTag,
  initialProps: window.start.props,
});
