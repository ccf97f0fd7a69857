/*
 * Shows Bible passages in a modal and directly on the page. The provider surrounds the whole page,
 * because the buttons get the function that opens the modal from its context. The passages on the
 * page work without that function; the one with selectable verses reports its selection to the
 * page, which lists it above the text.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitScripture } from '~/bible/KitScripture/KitScripture';
import {
  ScriptureModalContextProvider,
  useScriptureModalContext,
} from '~/bible/ScriptureModal/ScriptureModalContext';
import { KitButton } from '~/kit/buttons/KitButton';
import { KitText } from '~/kit/text/KitText';
import { KitSpacing } from '~/kit/tokens';

import { Specimen } from '../Specimen';

export default function ScripturePage() {
  // Holds the keys of the selected verses. Each report replaces the whole list, and an empty list
  // joins to an empty string, which brings up "Nothing selected".
  const [selected, setSelected] = useState<string[]>([]);
  return (
    <ScriptureModalContextProvider>
      <Specimen title="In a modal">
        <ModalButtons />
      </Specimen>
      <Specimen title="With selectable verses">
        <KitText role="status">{selected.join(', ') || 'Nothing selected'}</KitText>
        <KitScripture
          osis="Ps.23"
          enableSelection
          enableHighlights
          highlightedVerses={{ 'Ps-23-2': '#c9f2d0', 'Ps-23-4': true }}
          updateSelectedVerses={verses => setSelected(Object.keys(verses))}
          style={styles.tall}
        />
      </Specimen>
      <Specimen title="With related media">
        <KitScripture
          osis="Ps.121"
          bookName="Psalm 121"
          showRelatedMedia
          appKey="CHURCH"
          relatedMediaTitle="Related Media"
          style={styles.tall}
        />
      </Specimen>
      <Specimen title="A missing passage">
        <KitScripture osis="Gen.99" style={styles.tall} />
      </Specimen>
    </ScriptureModalContextProvider>
  );
}

/**
 * The keys are the titles of the buttons. A comma separates passages and a hyphen joins the ends
 * of a range, so the second entry asks for two ranges at once. Highlights above use another form,
 * such as Ps-23-2.
 */
const passages = {
  'One verse': 'John.3.16',
  'Two passages': 'Ps.23.1-Ps.23.3,1Cor.13.4-1Cor.13.7',
  'A chapter': '1Cor.13',
  'A missing passage': 'Gen.5',
};

function ModalButtons() {
  const { showScriptureModal } = useScriptureModalContext();
  return (
    <View style={styles.row}>
      {Object.entries(passages).map(([title, osis]) => (
        <KitButton key={osis} small title={title} onPress={() => showScriptureModal(osis)} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: KitSpacing.s },
  tall: { height: 480 },
});
