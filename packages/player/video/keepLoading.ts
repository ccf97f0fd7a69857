import type Hls from 'hls.js';

const pauseMs = 5000;

/**
 * hls.js gives a stream up after a few failed requests. The returned `restartSoon` starts it again,
 * as soon as the browser is online and people want to play. What has loaded plays on meanwhile.
 *
 * A new connection always starts it again: a download over the old one may never end, and hls.js would wait
 * for it for two minutes.
 */
export function keepLoading(hls: Pick<Hls, 'startLoad'>, video: HTMLVideoElement) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let mustRestart = false;

  function restart() {
    if (!mustRestart || video.paused) return;
    mustRestart = false;
    clearTimeout(timer);
    hls.startLoad();
  }
  function handleOnline() {
    mustRestart = true;
    restart();
  }
  video.addEventListener('play', restart);
  window.addEventListener('online', handleOnline);

  return {
    restartSoon() {
      mustRestart = true;
      clearTimeout(timer);
      timer = setTimeout(restart, pauseMs);
    },
    end() {
      clearTimeout(timer);
      video.removeEventListener('play', restart);
      window.removeEventListener('online', handleOnline);
    },
  };
}
