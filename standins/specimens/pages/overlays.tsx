/*
 * Lets a person open the kinds of overlay by hand: modals, sheets, snacks, a snackbar, alerts and
 * popups. Modals keeps the name of the open modal in one state, and its buttons set that name. The
 * page wraps everything in SnackbarContextProvider, which Bar needs to show its message. The other
 * snacks and the alerts are opened by direct calls and need no state here.
 */
import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '~/kit/buttons/KitButton';
import { KitIcon } from '~/kit/icons/KitIcon';
import { kitAlert } from '~/kit/overlays/kitAlert';
import { KitModal } from '~/kit/overlays/KitModal';
import KitModalV2, { useKitModalSnack } from '~/kit/overlays/KitModalV2';
import { KitPopup } from '~/kit/overlays/KitPopup';
import { KitSnack } from '~/kit/overlays/KitSnack';
import { SnackbarContextProvider, useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { KitListItem } from '~/kit/rows/KitListItem';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { Specimen } from '../Specimen';

/**
 * The defaults stand before the spread, so a caller can still override secondary and small.
 */
const Button = (props: ComponentProps<typeof KitButton>) => (
  <KitButton secondary small {...props} />
);

/**
 * Serves as the content of several modals. The hook has to run in a component inside KitModalV2 to
 * reach that modal's snack, so this can't be merged into Modals. The join button only shows the
 * snack and leaves the modal open; Cancel closes it.
 */
function Request({ onClose }: { onClose(): void }) {
  const snack = useKitModalSnack();
  return (
    <View style={styles.column}>
      <KitText h1>Request to join group</KitText>
      <KitText>A request will be sent to the manager(s) of this group.</KitText>
      <KitButton title="Request to join" onPress={() => snack.show('You are offline.')} />
      <KitButton secondary title="Cancel" onPress={onClose} />
    </View>
  );
}

/**
 * Thirty numbered lines, from 1 to 30, give the long sheet enough content to scroll.
 */
const letter = Array.from({ length: 30 }, (_, index) => (
  <KitText key={index}>{index + 1}. Bring a dish to share, and a chair if you have one.</KitText>
));

function Modals() {
  // Holds the name of the open modal, or an empty string for none, so at most one is open at a
  // time. The names in the button list must equal those compared below, or a button opens nothing.
  const [open, setOpen] = useState('');
  const close = () => setOpen('');
  // Builds the props shared by the first three modals: while open is 'Sheet', has('Sheet') gives
  // isVisible true and has('Card') gives false.
  const has = (name: string) => ({ isVisible: open === name, onClose: close });
  // 'Must answer' doesn't use has(), so it gets no onClose, and a press on the backdrop doesn't
  // close it either; Cancel in Request is its way out. KitModal passes a value to setVisible, but
  // close ignores it and always closes.
  return (
    <View style={styles.row}>
      {['Card', 'Sheet', 'Long sheet', 'Must answer', 'Actions'].map(name => (
        <Button key={name} title={name} onPress={() => setOpen(name)} />
      ))}
      <KitModalV2 {...has('Card')}>
        <Request onClose={close} />
      </KitModalV2>
      <KitModalV2 {...has('Sheet')} anchorBottom coverScreen>
        <Request onClose={close} />
      </KitModalV2>
      <KitModalV2 {...has('Long sheet')} anchorBottom enableScroll modalStyle={styles.high}>
        <KitText h1>Picnic</KitText>
        {letter}
      </KitModalV2>
      <KitModalV2 isVisible={open === 'Must answer'} closeOnBackdropPress={false}>
        <Request onClose={close} />
      </KitModalV2>
      <KitModal visible={open === 'Actions'} setVisible={close}>
        <KitListItem title="Photo Library" onPress={close} />
        <KitListItem title="Take a photo" onPress={close} bottomBorder={false} />
      </KitModal>
    </View>
  );
}

/**
 * A component of its own because the hook must run below the SnackbarContextProvider. OverlaysPage
 * renders that provider itself, so a call there would be outside it.
 */
const Bar = () => {
  const { showSnackbar } = useSnackbarContext();
  return <Button title="Bar" onPress={() => showSnackbar('Your phone number was verified.')} />;
};

export default function OverlaysPage() {
  // Counts the presses of the lowest button, which shows whether it can still be pressed while a
  // message is on the screen.
  const [count, setCount] = useState(0);
  return (
    <SnackbarContextProvider>
      <Specimen title="Modals">
        <Modals />
      </Specimen>
      <Specimen title="Messages">
        <View style={styles.row}>
          <Button title="Snack" onPress={() => KitSnack.show('Attendance saved')} />
          <Bar />
        </View>
      </Specimen>
      <Specimen title="Alerts">
        <View style={styles.row}>
          <Button
            title="Delete"
            onPress={() =>
              kitAlert('Delete message', '“See you on Sunday at the picnic.”', [
                { text: 'No, cancel', style: 'cancel' },
                { text: 'Yes, delete', style: 'destructive' },
              ])
            }
          />
          <Button title="Saved" onPress={() => kitAlert('Saved', 'It is on its way.')} />
        </View>
      </Specimen>
      <Specimen title="Popups">
        <View style={[styles.row, styles.apart]}>
          <KitPopup content={<KitText>Managers see who came.</KitText>}>
            <KitText>Hover here</KitText>
          </KitPopup>
          <KitPopup
            triggerType="click"
            position="bottom right"
            aria-label="More actions"
            content={
              <View style={styles.column}>
                <Button title="Edit event" />
                <Button title="Delete event" onPress={() => kitAlert('Delete event')} />
              </View>
            }>
            <KitIcon name="action-h" color={KitColors.N500} />
          </KitPopup>
        </View>
      </Specimen>
      <View style={styles.lowest}>
        <Button title={`Pressed ${count} times`} onPress={() => setCount(count + 1)} />
      </View>
    </SnackbarContextProvider>
  );
}

/**
 * The maxHeight in high keeps the long sheet to 60 percent of the height, so that its lines scroll
 * instead of stretching it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: KitSpacing.s },
  apart: { justifyContent: 'space-between' },
  column: { gap: KitSpacing.m },
  high: { maxHeight: '60%' },
  lowest: { padding: KitSpacing.l },
});
