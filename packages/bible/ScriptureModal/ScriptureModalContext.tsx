import { createContext, type ReactNode, useContext, useState } from 'react';

import { useBibleVersion } from '../versions/useBibleVersion';
import { ScriptureModal } from './ScriptureModal';

interface ScriptureModalContextValue {
  /** Opens a modal with one or several passages: "John.3.16,Ps.23". */
  showScriptureModal(osis: string): void;
}

const ScriptureModalContext = createContext<ScriptureModalContextValue>({
  showScriptureModal() {},
});

export const useScriptureModalContext = () => useContext(ScriptureModalContext);

export function ScriptureModalContextProvider({ children }: { children?: ReactNode }) {
  const { bibleVersion, bibleVersionReady } = useBibleVersion();
  const [osis, setOsis] = useState('');
  const [isRequested, setRequested] = useState(false);

  function showScriptureModal(passages: string) {
    setOsis(passages);
    setRequested(true);
  }

  return (
    <ScriptureModalContext value={{ showScriptureModal }}>
      {children}
      <ScriptureModal
        isVisible={isRequested && bibleVersionReady}
        onClose={() => setRequested(false)}
        {...{ osis, bibleVersion }}
      />
    </ScriptureModalContext>
  );
}
