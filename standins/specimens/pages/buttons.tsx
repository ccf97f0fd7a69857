/*
 * Shows `KitButton` in its colours, sizes and states, and `KitErrorView` with a retry handler. The
 * controls share one `onPress`, which raises a counter, and the text under the variants prints it.
 * A press anywhere on the page can thus be checked in that one place.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitButton, type KitButtonProps } from '~/kit/buttons/KitButton';
import { KitErrorView } from '~/kit/buttons/KitErrorView';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { Specimen } from '../Specimen';

/**
 * Each entry is spread over the props of two buttons, one enabled and one disabled. The empty
 * object of `Primary` leaves the look to the defaults of `KitButton`. As the spread comes last, a
 * `title` or `style` added here would replace the one set on the page.
 */
const variants: Record<string, KitButtonProps> = {
  Primary: {},
  Secondary: { secondary: true },
  Red: { red: true },
  White: { white: true },
  'Custom colours': { color: KitColors.Y100, textColor: KitColors.Y700 },
};

export default function ButtonsPage() {
  const [presses, setPresses] = useState(0);
  // The disabled and loading buttons get this handler too, so the count would reveal a press that
  // gets through. It takes no arguments, which lets it serve as `onRetry` as well.
  const onPress = () => setPresses(presses + 1);
  return (
    <>
      <Specimen title="Variants">
        {Object.entries(variants).map(([title, look]) => (
          <View key={title} style={styles.pair}>
            <KitButton title={title} onPress={onPress} style={styles.half} {...look} />
            <KitButton title="Disabled" onPress={onPress} disabled style={styles.half} {...look} />
          </View>
        ))}
        <KitText>Pressed {presses} times</KitText>
      </Specimen>
      <Specimen title="Icons">
        <KitButton icon="give" title="Give" onPress={onPress} />
        <KitButton small secondary icon="bar-back-android" title="Chat" onPress={onPress} />
        <View style={styles.row}>
          <KitButton circle icon="share" onPress={onPress} aria-label="Share" />
          <KitButton
            circle
            secondary
            height={36}
            icon="close"
            onPress={onPress}
            aria-label="Close"
          />
        </View>
      </Specimen>
      <Specimen title="Loading">
        <KitButton isLoading title="Save" onPress={onPress} />
        <KitButton isLoading small secondary title="Save and continue" onPress={onPress} />
      </Specimen>
      <Specimen title="A long title">
        <KitButton
          icon="calendar-add"
          title="Add the harvest thanksgiving supper to my calendar"
          onPress={onPress}
        />
      </Specimen>
      <Specimen title="Error view">
        <KitErrorView errorCode={404} onRetry={onPress} />
      </Specimen>
    </>
  );
}

/**
 * `flex: 1` on both buttons of a pair gives them equal widths, whatever the length of their
 * titles.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.m },
  pair: { flexDirection: 'row', gap: KitSpacing.m },
  half: { flex: 1 },
});
