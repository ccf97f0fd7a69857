/*
 * Shows one modal with two pages, the member list and the invite page, and switches between them
 * with isInviting. The same flag changes what closing means: from the invite page it leads back to
 * the list, and from the list it calls the parent's onClose. A small component inside the modal
 * reports the result of invitations on either page.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions } from 'react-native';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { KitButton, KitModalV2 } from '~/kit/KitComponents';
import { useKitModalSnack } from '~/kit/overlays/KitModalV2';
import { WindowSizeMin } from '~/kit/sizes/SizeClass';

import { CardHeader } from '../../components/CardHeader';
import { type InviteHeaderProps, InviteScreen } from './InviteScreen';
import { MemberListScreen } from './MemberListScreen';
import { useInviteSummary } from './useInviteSummary';

interface PeopleProps {
  channel: GroupChannel;
  /**
   * When false, onInvite stays undefined, so the list has no button that leads to the invite page.
   */
  allowInvites: boolean;
  onClose(): void;
}

interface PeopleModalProps extends PeopleProps {
  isVisible: boolean;
}

/** Everybody in a group, and the page to invite more people. */
export function PeopleModal({ isVisible, ...people }: PeopleModalProps) {
  const { width } = useWindowDimensions();
  const [isInviting, setInviting] = useState(false);
  const showList = () => setInviting(false);
  // Narrow windows get a sheet at the bottom edge; from WindowSizeMin.L upwards it is a card,
  // which InviteScreen learns through isInCard.
  const isSheet = width < WindowSizeMin.L;
  return (
    <KitModalV2
      isVisible={isVisible}
      // on the invite page these go back to the list, so that no press beside it loses the input
      onClose={isInviting ? showList : people.onClose}
      closeOnBackdropPress={!isInviting}
      anchorBottom={isSheet}
      swipeEnabled={false}
      coverScreen
      noScrollView
      modalStyle={styles.card}>
      {isInviting ? (
        <InviteScreen
          channel={people.channel}
          onClose={showList}
          Header={InviteHeader}
          isInCard={!isSheet}
        />
      ) : (
        <MemberListScreen
          {...people}
          onInvite={people.allowInvites ? () => setInviting(true) : undefined}
        />
      )}
      <InviteSummary />
    </KitModalV2>
  );
}

function InviteHeader({ canInvite, onInvite, onClose }: InviteHeaderProps) {
  const { t } = useTranslation('messaging');
  return (
    <CardHeader title={t('addPeopleButton')} onBack={onClose}>
      {canInvite && <KitButton title={t('invite')} height={36} onPress={onInvite} />}
    </CardHeader>
  );
}

/**
 * Renders nothing. It is a component of its own so that useKitModalSnack runs below KitModalV2;
 * PeopleModal itself sits above that modal.
 */
function InviteSummary() {
  useInviteSummary(useKitModalSnack().show);
  return null;
}

const styles = StyleSheet.create({
  // on small phones, the rest of the height keeps the header below the clock
  card: { width: '100%', maxWidth: 620, height: '90%', maxHeight: 700, padding: 0 },
});
