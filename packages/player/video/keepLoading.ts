import type Hls from 'hls.js';

const pauseMs = 5000;

/**
 * hls.js gives a stream up after a few failed requests. The returned `restartSoon` starts it again,
 * as soon as the browser is online and people want to play. What has loaded plays on meanwhile.
 */
export function keepLoading(hls: Hls, video: HTMLVideoElement) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let hasStopped = false;

  function restart() {
    if (!hasStopped || video.paused) return;
    hasStopped = false;
    clearTimeout(timer);
    hls.startLoad();
  }
  video.addEventListener('play', restart);
  window.addEventListener('online', restart);

  return {
    restartSoon() {
      hasStopped = true;
      timer = setTimeout(restart, pauseMs);
    },
    end() {
      clearTimeout(timer);
      video.removeEventListener('play', restart);
      window.removeEventListener('online', restart);
    },
  };
}
