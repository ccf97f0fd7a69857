import { PromptCard } from './PromptCard';
import { useNativePlayback } from './useNativePlayback';

/** The prompt over the shell's own player. */
export const PlayerPrompt = ({ appKey }: { appKey?: string }) => (
  <PromptCard appKey={appKey} playback={useNativePlayback()} />
);
