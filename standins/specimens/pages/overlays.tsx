import { useState } from 'react';
import { Pressable, View } from 'react-native';

import { KitIcon } from '~/kit/icons/KitIcon';
import { kitAlert } from '~/kit/overlays/kitAlert';
import { KitModal } from '~/kit/overlays/KitModal';
import KitModalV2, { useKitModalSnack } from '~/kit/overlays/KitModalV2';
import { KitPopup } from '~/kit/overlays/KitPopup';
import { KitSnack } from '~/kit/overlays/KitSnack';
import { SnackbarContextProvider, useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { KitText } from '~/kit/text/KitText';

import { Specimen } from '../Specimen';

const Open = ({ title, onPress }: { title: string; onPress(): void }) => (
  <Pressable role="button" onPress={onPress} style={{ padding: 8, backgroundColor: '#eee' }}>
    <KitText>{title}</KitText>
  </Pressable>
);

function Inside({ onClose }: { onClose(): void }) {
  const snack = useKitModalSnack();
  return (
    <>
      <KitText h1>Request to join group</KitText>
      <KitText marginVertical={12}>A request will be sent to the manager(s) of this group.</KitText>
      <View style={{ gap: 8 }}>
        <Open title="Say something" onPress={() => snack.show('Your request was sent')} />
        <Open title="Say it to everyone" onPress={() => KitSnack.show('Group event created')} />
        <Open title="Close" onPress={onClose} />
      </View>
    </>
  );
}

function Bar() {
  const { showSnackbar } = useSnackbarContext();
  return <Open title="Bar" onPress={() => showSnackbar('Your phone number was verified.')} />;
}

export default function OverlaysPage() {
  const [open, setOpen] = useState('');
  const close = () => setOpen('');
  const has = (name: string) => ({ isVisible: open === name, onClose: close });
  return (
    <SnackbarContextProvider>
      <Specimen title="Modals">
        <Open title="Card" onPress={() => setOpen('card')} />
        <Open title="Sheet" onPress={() => setOpen('sheet')} />
        <Open title="Simple" onPress={() => setOpen('simple')} />
        <KitModalV2 {...has('card')}>
          <Inside onClose={close} />
        </KitModalV2>
        <KitModalV2 {...has('sheet')} anchorBottom coverScreen>
          <Inside onClose={close} />
        </KitModalV2>
        <KitModal visible={open === 'simple'} setVisible={close}>
          <KitText>Photo Library</KitText>
          <KitText>Take a photo</KitText>
        </KitModal>
      </Specimen>
      <Specimen title="Popups">
        <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
          <KitPopup content={<KitText>Managers see who came.</KitText>}>
            <KitText>Under the mouse</KitText>
          </KitPopup>
          <KitPopup
            triggerType="click"
            position="bottom right"
            aria-label="More"
            content={
              <>
                <Open title="Edit" onPress={() => KitSnack.show('Edit')} />
                <Open title="Remove" onPress={() => setOpen('card')} />
              </>
            }>
            <KitIcon name="action-h" />
          </KitPopup>
        </View>
      </Specimen>
      <Specimen title="Messages">
        <Open title="Snack" onPress={() => KitSnack.show('Attendance saved')} />
        <Bar />
      </Specimen>
      <Specimen title="Questions">
        <Open
          title="Delete"
          onPress={() =>
            kitAlert('Delete message', '“See you on Sunday at the picnic.”', [
              { text: 'No, cancel', style: 'cancel' },
              { text: 'Yes, delete', style: 'destructive' },
            ])
          }
        />
        <Open title="Tell" onPress={() => kitAlert('Saved', 'Your changes are on their way.')} />
        <Open
          title="Choose"
          onPress={() =>
            kitAlert('Unsaved changes', 'You have unsaved changes to your channel.', [
              { text: 'Save' },
              { text: 'Discard', style: 'destructive' },
              { text: 'Keep editing', style: 'cancel' },
            ])
          }
        />
      </Specimen>
    </SnackbarContextProvider>
  );
}
