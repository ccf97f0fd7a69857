/*
 * Opens a modal that holds two buttons and ten lines with random numbers, below the table of its
 * props. One state, isShown, controls it: the page's button and the second button in the modal
 * flip it, and the modal sets it through setVisible. That setter gets false when the user closes
 * the modal, so the page and the modal agree on whether it is open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitButton, KitModal, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { column, Title } from '../PageParts';
import { type PropsList, PropsTable } from '../PropsTable';

const propList: PropsList = [
  { name: 'isVisible', default: 'false (required)', description: 'Use the prop visible instead.' },
  {
    name: 'toggleModal',
    default: 'function (required)',
    description:
      'Use the prop setVisible instead. Called with false when the user closes the modal.',
  },
  { name: 'header', default: 'null', description: 'Pass it as the first child instead.' },
  { name: 'body', default: 'null', description: 'Pass it as the other children instead.' },
];

export function KitModalPreview() {
  const [isShown, setShown] = useState(false);
  // The same function opens and closes: pressed on the page while isShown is false it sets true,
  // and pressed inside the modal it sets false.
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

/** New random numbers each time the modal opens, which show that its content was mounted again. */
function Lines() {
  // The function runs once for each mount, so the numbers survive a re-render. Each is a whole
  // number from 0 to 9999: a random 0.25 gives 2500.
  const [numbers] = useState(() =>
    Array.from({ length: 10 }, () => Math.floor(Math.random() * 1e4)),
  );
  // The index is the key because two random numbers can be equal.
  return numbers.map((number, index) => <KitText key={index}>Blessing {number}</KitText>);
}

/**
 * `column` is spread first, so that this padding and gap win over any it sets.
 */
const styles = StyleSheet.create({
  page: { ...column, padding: KitSpacing.l, gap: KitSpacing.l },
  modal: { padding: KitSpacing.l, gap: KitSpacing.s },
});
