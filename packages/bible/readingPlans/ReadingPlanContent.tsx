/*
 * Renders the passages with the reader's font and margins, and adds the footer once their content
 * has reported a size.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useSizeClass } from '~/kit/sizes/SizeClass';

import { KitScripture } from '../KitScripture/KitScripture';
import { getTextMargin, readerFont } from '../pageLayout';

interface ReadingPlanContentProps {
  osis: string;
  /** The code of the translation. */
  version: string;
  /** Shown below the passages once they are loaded. */
  footer: ReactNode;
}

export function ReadingPlanContent({ osis, version, footer }: ReadingPlanContentProps) {
  const { windowWidth } = useSizeClass();
  // Holds the passages whose size was reported last. Unlike a boolean, it needs no reset: with
  // another `osis` the comparison fails at once, and the footer waits for the new content. The
  // footer changes the size too, but that sets the same value again.
  const [loadedOsis, setLoadedOsis] = useState('');
  return (
    <KitScripture
      osis={osis}
      version={version}
      showTitles
      showBorder
      disableLayoutAnimation
      onContentSizeChange={() => setLoadedOsis(osis)}
      baseFontStyle={readerFont}
      footerComponent={loadedOsis === osis && footer}
      style={styles.fill}
      scrollViewStyle={{ paddingHorizontal: getTextMargin(windowWidth) }}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
