import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitButton, KitModal, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { column, Title } from '../PageParts';
import { type PropsList, PropsTable } from '../PropsTable';

const propList: PropsList = [
  { name: 'isVisible', default: 'false (required)', description: 'Given as visible.' },
  {
    name: 'toggleModal',
    default: 'function (required)',
    description: 'Given as setVisible; called with false when the user wants it gone.',
  },
  { name: 'header', default: 'null', description: 'Given as the first of its children.' },
  { name: 'body', default: 'null', description: 'Given as its other children.' },
];

export function KitModalPreview() {
  const [isShown, setShown] = useState(false);
  const toggle = () => setShown(!isShown);
  return (
    <View style={styles.page}>
      <Title>Props</Title>
      <PropsTable propList={propList} />
      <KitButton title="Show Modal" onPress={toggle} />
      <KitModal visible={isShown} setVisible={setShown}>
        <View style={styles.modal}>
          <KitButton />
          <Lines />
          <KitButton title="Show Modal" secondary onPress={toggle} />
        </View>
      </KitModal>
    </View>
  );
}

/** Other numbers each time the modal opens, so that one sees that it was built anew. */
function Lines() {
  const [numbers] = useState(() =>
    Array.from({ length: 10 }, () => Math.floor(Math.random() * 1e4)),
  );
  return numbers.map((number, index) => <KitText key={index}>Blessing {number}</KitText>);
}

const styles = StyleSheet.create({
  page: { ...column, padding: KitSpacing.l, gap: KitSpacing.l },
  modal: { padding: KitSpacing.l, gap: KitSpacing.s },
});
