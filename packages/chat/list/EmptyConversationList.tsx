/*
 * Fills the place of the list when the user has no conversations. It asks for the public groups,
 * and their presence together with the width and the right to create decides which texts and
 * buttons appear. On wide screens, the first time groups are known, it also opens them beside the
 * list, unless another screen is already open. On narrow screens a button leads there instead.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { useIsWide } from '~/chatCore/navigation/useIsWide';
import { sbCreateGroupChannelListQuery } from '~/chatCore/sdk/channelFunctions';
import { getPublicChannelListThunk } from '~/chatCore/store/channelActions';
import { publicChannelListSelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { KitButton, KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { chatConstants } from '../chatConstants';
import { useChatNavigation, useCurrentScreen } from '../navigation/useChatNavigation';

const { CHANNEL_LIST_SCREEN, DISCOVER_TAB } = chatConstants;

/** Whether the church has groups that everybody can find. */
function useHasPublicGroups() {
  const dispatch = useDispatch<ChatDispatch>();
  useEffect(() => {
    // The promise is ignored because the result is read from the store below. Until groups are
    // there the hook returns false, so the texts can change once they arrive.
    void dispatch(getPublicChannelListThunk(sbCreateGroupChannelListQuery(true)));
  }, [dispatch]);
  return useSelector(publicChannelListSelector).length > 0;
}

/** Shows the groups beside the empty list, once, and only if the user has opened nothing else. */
function useFirstLook(isOffered: boolean) {
  const chat = useChatNavigation();
  const isBlank = useCurrentScreen() === CHANNEL_LIST_SCREEN;
  // A ref and not state, as a change needs no new render. It lasts as long as the mount.
  const isDone = useRef(false);
  const look = useEffectEvent(() => {
    if (isDone.current) return;
    // Set before the check of isBlank, so the one chance is used up even when another screen is
    // open. If isOffered later turns false and true again, for example when the window is resized,
    // the user is not moved.
    isDone.current = true;
    if (isBlank) chat.open(DISCOVER_TAB);
  });
  // Depends on isOffered alone. The effect event sees the current screen, so navigating does not
  // trigger the look by itself.
  useEffect(() => {
    if (isOffered) look();
  }, [isOffered]);
}

interface EmptyConversationListProps {
  canCreate: boolean;
  /** Starts a conversation. */
  onCreate(): void;
}

/** Shown to users without a conversation. It leads to the groups, or says how to start one. */
export function EmptyConversationList({ canCreate, onCreate }: EmptyConversationListProps) {
  const { t } = useTranslation('messaging');
  const chat = useChatNavigation();
  const isWide = useIsWide();
  const hasGroups = useHasPublicGroups();
  useFirstLook(isWide && hasGroups);

  const startText = t(isWide ? 'newMessageGuidance' : 'directMessageGuidance');
  const joinText = t(
    canCreate ? 'joinAGroupOrComposeANewMessageToGetStarted' : 'joinAGroupToGetStarted',
  );
  // With groups on a narrow screen this is false and no text is drawn, because the buttons below
  // say the same. With groups on a wide screen it is one line, without groups but with the right
  // to create also one, and with neither it is two lines that explain the empty page.
  const guidance = hasGroups
    ? isWide && [joinText]
    : canCreate
      ? [startText]
      : [t('youHaventBeenAddedToAnyGroupsNotice'), t('groupMembershipGuidance')];
  return (
    <View style={styles.page}>
      <KitIcon name="messaging" size={44} color="#999b9e" />
      <KitText role="heading" black bold center fontSize={26} lineHeight={32}>
        {t(hasGroups || canCreate ? 'letsGetTheConversationStarted' : 'nothingToSeeHereYet')}
      </KitText>
      {guidance &&
        guidance.map(text => (
          <KitText key={text} gray center fontSize={16} lineHeight={24}>
            {text}
          </KitText>
        ))}
      {hasGroups && !isWide && (
        <View style={styles.buttons}>
          <KitButton title={t('joinAGroup')} onPress={() => chat.open(DISCOVER_TAB)} />
          {canCreate && <KitButton secondary title={t('startMessage')} onPress={onCreate} />}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.l,
    padding: KitSpacing.xxl,
    backgroundColor: KitColors.N0,
  },
  buttons: { alignSelf: 'stretch', gap: KitSpacing.s },
});
