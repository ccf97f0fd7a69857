import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';

import { useFeatureFlag } from '~/kit/featureFlags/FeatureFlagProvider';
import { UNLEASH_TOGGLES } from '~/kit/featureFlags/toggles';

import { getBibleVersion } from './getBibleVersion';
import { ScriptureModal } from './ScriptureModal';

/** After this time the modal opens even if the feature flags haven't loaded. */
const flagTimeoutMs = 5000;

interface ScriptureModalContextValue {
  /** Opens a modal with one or several passages: "John.3.16,Ps.23". */
  showScriptureModal(osis: string): void;
}

const ScriptureModalContext = createContext<ScriptureModalContextValue>({
  showScriptureModal() {},
});

export const useScriptureModalContext = () => useContext(ScriptureModalContext);

export function ScriptureModalContextProvider({ children }: { children?: ReactNode }) {
  const flag = useFeatureFlag(UNLEASH_TOGGLES.MEDIA_KING_JAMES_TRANSLATION);
  const [osis, setOsis] = useState('');
  const [isRequested, setRequested] = useState(false);
  const [bibleVersion, setBibleVersion] = useState('');
  const [isVisible, setVisible] = useState(false);

  useEffect(() => {
    if (!isRequested) return;
    let isCurrent = true;
    const open = async () => {
      const version = await getBibleVersion(flag.isEnabled);
      if (!isCurrent) return;
      setBibleVersion(version);
      setVisible(true);
    };
    const timer = setTimeout(open, flag.isReady ? 0 : flagTimeoutMs);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [isRequested, flag.isReady, flag.isEnabled]);

  function showScriptureModal(passages: string) {
    setOsis(passages);
    setRequested(true);
  }

  function hideScriptureModal() {
    setRequested(false);
    setVisible(false);
  }

  return (
    <ScriptureModalContext value={{ showScriptureModal }}>
      {children}
      <ScriptureModal {...{ isVisible, osis, bibleVersion }} onClose={hideScriptureModal} />
    </ScriptureModalContext>
  );
}
