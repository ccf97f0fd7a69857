import { useState } from 'react';

import { type Place, ScripturePage, type ScripturePageProps } from './ScripturePage';
import { VersesProvider, type VersesProps } from './verses';

export interface ScriptureProps
  extends VersesProps, Omit<ScripturePageProps, 'place' | 'onNavigate'> {
  /** "John.3.16", or several passages joined by commas. */
  osis?: string;
  /** Called when the user opens a whole chapter, and when they go back. */
  onOsisChange?(osis: string): void;
}

export default function Scripture({ osis = '', onOsisChange, ...props }: ScriptureProps) {
  const [lastOsis, setLastOsis] = useState(osis);
  const [place, setPlace] = useState<Place>({ osis });
  if (osis !== lastOsis) {
    setLastOsis(osis);
    // after `onOsisChange`, the parent may pass the passage that is already open
    if (osis !== place.osis) setPlace({ osis });
  }

  function goTo(next: Place) {
    setPlace(next);
    onOsisChange?.(next.osis);
  }

  return (
    <VersesProvider {...props}>
      <ScripturePage key={place.osis} {...props} place={place} onNavigate={goTo} />
    </VersesProvider>
  );
}
