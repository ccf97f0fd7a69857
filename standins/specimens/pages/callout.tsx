/*
 * Shows a callout that can be dismissed and opened again with the button above it. One boolean
 * drives both: the callout's `dismiss` clears it and the button sets it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '~/kit/buttons/KitButton';
import { AnchoredCallout } from '~/kit/overlays/AnchoredCallout';
import { EHorizontalAlignAchor, EVerticalAlignAchor } from '~/kit/overlays/placeCallout';

import { Specimen } from '../Specimen';

/** Where the button ends, inside the box around it. */
const point = { anchorX: 60, anchorY: 44 };

/**
 * The callout is open at first. Dismissing it unmounts it, so pressing the button mounts a new one
 * with the same `animate` and `delay`, while a press during display changes nothing.
 */
export default function Callouts() {
  const [isOpen, setOpen] = useState(true);
  return (
    <Specimen title="A callout below a button">
      <View style={styles.box}>
        <KitButton small secondary title="Events" onPress={() => setOpen(true)} />
        {isOpen && (
          <AnchoredCallout
            {...point}
            animate
            delay={300}
            icon="info"
            title="New"
            body="Keep your group connected with events."
            verticalAlignAnchor={EVerticalAlignAchor.TOP}
            horizontalAlignAnchor={EHorizontalAlignAchor.LEFT}
            calloutAbsolutePosition={{ top: 56, left: 0 }}
            anchorAbsolutePosition={{ top: -24, left: 24 }}
            calloutWidth={320}
            dismiss={() => setOpen(false)}
          />
        )}
      </View>
    </Specimen>
  );
}

/**
 * The fixed height keeps the space below stable when the callout comes and goes. `flex-start`
 * stops the box from stretching the button to its full width.
 */
const styles = StyleSheet.create({ box: { height: 200, alignItems: 'flex-start' } });
