/*
 * Gives the tree below it a function that opens passages in a modal, whose code is loaded on first
 * use. A call stores the passages and sets isRequested, which shows a loader until the component
 * has arrived; the modal then also waits for bibleVersionReady. Closing clears only isRequested,
 * so the modal stays mounted and keeps its passages while it hides.
 */
import { createContext, type ReactNode, useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { LoaderOverPage } from '~/kit/loader/StartStates';
import { loadScripts } from '~/kit/loadScripts';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';

import { useBibleVersion } from '../versions/useBibleVersion';

interface ScriptureModalContextValue {
  /** Opens a modal with one or several passages: "John.3.16,Ps.23". */
  showScriptureModal(osis: string): void;
}

/**
 * Without a provider above, a call does nothing.
 */
const ScriptureModalContext = createContext<ScriptureModalContextValue>({
  showScriptureModal() {},
});

export const useScriptureModalContext = () => useContext(ScriptureModalContext);

const loadModal = async () => (await import('./ScriptureModal')).ScriptureModal;

export function ScriptureModalContextProvider({ children }: { children?: ReactNode }) {
  const { bibleVersion, bibleVersionReady } = useBibleVersion();
  const [osis, setOsis] = useState('');
  const [isRequested, setRequested] = useState(false);
  /** Loaded when a passage opens for the first time. */
  const [Modal, setModal] = useState<Awaited<ReturnType<typeof loadModal>>>();
  const { showSnackbar } = useSnackbarContext();
  const { t } = useTranslation('common');

  async function showScriptureModal(passages: string) {
    setOsis(passages);
    setRequested(true);
    try {
      const loaded = await loadScripts(loadModal);
      // React calls a function given to a state setter as an updater. The wrapper makes it store
      // the component instead of running it.
      setModal(() => loaded);
    } catch {
      // Takes the loader away; a later call starts a new attempt.
      setRequested(false);
      showSnackbar(t('oopsSomethingWentWrongPleaseTryAgainLater'));
    }
  }

  return (
    <ScriptureModalContext value={{ showScriptureModal }}>
      {children}
      {isRequested && !Modal && <LoaderOverPage />}
      {Modal && (
        <Modal
          isVisible={isRequested && bibleVersionReady}
          onClose={() => setRequested(false)}
          osis={osis}
          bibleVersion={bibleVersion}
        />
      )}
    </ScriptureModalContext>
  );
}
