import { useEffect, useRef } from 'react';

/** A short silent video that invites to the chat. `scripts/joinClip.ts` draws it. */
export function JoinClip() {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    video.current!.muted = true; // React doesn't set the attribute in time for the autoplay
    video.current!.play().catch(() => {}); // if the browser blocks autoplay, the first frame shows
  }, []);
  return (
    <video
      ref={video}
      src={require('./joinChat.mp4')}
      muted
      playsInline
      aria-hidden
      style={{ width: '100%', maxWidth: 400, aspectRatio: '16 / 9' }}
    />
  );
}
