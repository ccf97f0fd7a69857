/*
 * Shows icon buttons, floating buttons, icons in circles, switches and links in their sizes,
 * colours and states. Most of them are static samples without a handler. The two switches and the
 * hover link work on one shared boolean, so using any of these three changes what both switches
 * show.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitContainedIcon } from '~/kit/controls/KitContainedIcon';
import { KitFloatingButton } from '~/kit/controls/KitFloatingButton';
import { KitIconCircle } from '~/kit/controls/KitIconCircle';
import { KitLink } from '~/kit/controls/KitLink';
import { KitToggle } from '~/kit/controls/KitToggle';
import { KitTouchableIcon } from '~/kit/controls/KitTouchableIcon';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { Specimen } from '../Specimen';

/**
 * Inside the sentence with the inline link, `{' '}` is needed because JSX drops white space that
 * contains a line break; without it the link would run into the word 'and'. The first link
 * navigates by `href`, while the hover link has just an `onPress`.
 */
export default function ControlsPage() {
  // The first switch shows this value and the second its opposite. With `isOn` true the second is
  // off; turning it on calls `onToggle` with true, which stores false, so the first goes off in
  // the same render. Leaving out the negation in either prop of the second switch would make it
  // fall out of step with the user's press.
  const [isOn, setOn] = useState(true);
  return (
    <>
      <Specimen title="Round icon buttons">
        <View style={styles.row}>
          <KitTouchableIcon name="settings" aria-label="Settings" />
          <KitTouchableIcon name="share" aria-label="Share" enableScaleAnimation />
          <KitTouchableIcon name="remove" aria-label="Close" buttonSize={40} />
          <KitTouchableIcon name="notifications" aria-label="Notifications" disabled />
        </View>
      </Specimen>
      <Specimen title="Floating buttons">
        <View style={styles.row}>
          <KitFloatingButton icon="send" aria-label="Send" />
          <KitFloatingButton icon="add" customStyle={{ backgroundColor: KitColors.N900 }} />
          <KitFloatingButton icon="add" disabled />
        </View>
      </Specimen>
      <Specimen title="Icons in circles">
        <View style={styles.row}>
          <KitContainedIcon name="user" size="md" />
          <KitContainedIcon name="message" size="sm" color="blue" />
          <KitContainedIcon name="check" size="xs" color="green" />
          <KitIconCircle
            name="channel"
            circleSize={36}
            size={20}
            color={KitColors.N0}
            backgroundColor={KitColors.N200}
          />
          <KitIconCircle
            name="add"
            circleSize={36}
            color={KitColors.N0}
            backgroundColor={KitColors.brand}
          />
        </View>
      </Specimen>
      <Specimen title="Switches">
        <View style={styles.row}>
          <KitToggle isOn={isOn} onToggle={setOn} aria-label="Notifications" />
          <KitToggle isOn={!isOn} onToggle={next => setOn(!next)} aria-label="Silence" />
        </View>
      </Specimen>
      <Specimen title="Links">
        <KitLink href="https://example.org/terms">Terms of use</KitLink>
        <KitLink underline="hover" bold brandColor onPress={() => setOn(!isOn)}>
          Underlined while hovered
        </KitLink>
        <KitText>
          By continuing you agree to the <KitLink href="https://example.org/terms">terms</KitLink>{' '}
          and have read how we keep your data.
        </KitText>
      </Specimen>
    </>
  );
}

/**
 * `alignItems` centres the controls on one line, since a row mixes sizes, such as circles of 36
 * next to icons sized by name.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
});
