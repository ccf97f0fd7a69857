/*
 * Shows one group with its button, description, managers, schedule and place, in one column on
 * small screens and in two below a header on larger ones. useGroupPage supplies the group, the
 * state of its loading and whether the viewer is a member, and the parts get these as props. If
 * the group turns out to be missing, the screen reports that and goes back to the search. It also
 * tells a surrounding frame how high the content is.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { OpenInAppModal } from '~/chatCore/OpenInAppModal';
import { hostPlatform } from '~/kit/host';
import { KitButton, LoadStatus } from '~/kit/KitComponents';
import { usePageEnd } from '~/kit/layout/usePageEnd';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { isMissing } from '~/kit/utilities/failures';
import { postContentHeight, postContentScrollToTop } from '~/kit/utilities/frame';

import { GroupsScreen } from '../groupsConstants';
import { GroupButton } from './GroupButton';
import { GroupHeader } from './GroupHeader';
import { GroupPlace } from './GroupPlace';
import { GroupDescription, GroupManagers, GroupSchedule } from './GroupSections';
import { useGroupPage } from './useGroupPage';

interface GroupDetailParams {
  id: string;
  /** An invitation to the group's conversation, from the link that opened the page. */
  invite_id: string;
}

/** What a frame needs beyond the content, so that it doesn't scroll by itself. */
const frameMargin = 36;

/** The public page of a group, where people join it. */
export function GroupDetailScreen({ staticParams }: { staticParams?: Partial<GroupDetailParams> }) {
  const { t } = useTranslation('groups');
  const params = useRouteParams<GroupDetailParams>();
  // The static params replace those of the route as a whole; they aren't merged. If they are given
  // without an invite_id, one in the route is ignored.
  const { id, invite_id } = staticParams ?? params;
  const { dispatchEvent } = useShellContext();
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  const navigation = useNavigation();
  const page = useGroupPage(id, invite_id);
  const { group, load, isMember } = page;
  // This and the other hooks have to stay above the early return for a missing group, because
  // React needs the same hooks in the same order on each render.
  const end = usePageEnd(0);

  /** The search keeps its text and its filters. */
  const openSearch = () =>
    navigation.dispatch(StackActions.popTo(GroupsScreen.SEARCH, undefined, { merge: true }));

  const isGone = isMissing(load.failure);
  // As an effect event this reads the latest translation and navigation without being a dependency
  // of the effect. Otherwise a new t could show the message and navigate a second time.
  const leave = useEffectEvent(() => {
    dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: t('errorUnableToLoadGroup') });
    openSearch();
  });
  // Depends on isGone alone, so a group that is found to be missing is left once, not again on
  // each render.
  useEffect(() => {
    if (isGone) leave();
  }, [isGone]);

  // Covers both waiting and failure, which LoadStatus tells apart from the load. Everything below
  // can rely on a group.
  if (!group) {
    return (
      <View style={styles.status}>
        <LoadStatus load={load} />
      </View>
    );
  }

  // The button and the two blocks of sections are built once and placed by either layout below, so
  // a new section belongs in one of these blocks and then appears in both.
  const button = <GroupButton page={page} />;
  const about = (
    <>
      <GroupDescription group={group} hasLabel={!isSmall} />
      <GroupManagers group={group} />
    </>
  );
  const meetings = (
    <>
      <GroupSchedule group={group} />
      <GroupPlace group={group} isMember={isMember} />
    </>
  );
  return (
    <ScrollView
      tabIndex={0} // lets the keyboard scroll a page without controls
      style={styles.page}
      contentContainerStyle={end}>
      <View
        style={styles.content}
        onLayout={({ nativeEvent }) => {
          // Measured on the inner view, since the ScrollView fills its surroundings and wouldn't
          // reveal the height of its content. A content of 900 is reported as 936. Layout runs
          // again when the content changes its height, for example after the place has loaded, and
          // the frame is then told anew.
          postContentHeight(nativeEvent.layout.height + frameMargin);
          postContentScrollToTop();
        }}>
        {hostPlatform === 'web' && (
          <KitButton
            small
            secondary
            icon="bar-back-android"
            height={36}
            title={t('buttonTitleBackToGroups')}
            onPress={openSearch}
          />
        )}
        {isSmall ? (
          <>
            <GroupHeader group={group} />
            {button}
            {about}
            {meetings}
          </>
        ) : (
          <>
            <View style={styles.header}>
              <GroupHeader group={group} isLarge />
              <View style={styles.action}>{button}</View>
            </View>
            <View style={styles.columns}>
              <View style={styles.column}>{about}</View>
              <View style={styles.column}>{meetings}</View>
            </View>
          </>
        )}
      </View>
      {hostPlatform === 'web' && <OpenInAppModal channelName={group.name} />}
    </ScrollView>
  );
}

/**
 * The content is centred and stops growing at 800. The two columns share the width equally
 * whatever they hold, and the action is capped so that a long title or notice leaves room for the
 * header beside it.
 */
const styles = StyleSheet.create({
  status: { flex: 1, justifyContent: 'center', backgroundColor: KitColors.N0 },
  page: { flex: 1, backgroundColor: KitColors.N0 },
  content: {
    width: '100%',
    maxWidth: 800,
    alignSelf: 'center',
    gap: KitSpacing.xl,
    padding: KitSpacing.l,
    paddingBottom: KitSpacing.xxl,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.l,
    paddingBottom: KitSpacing.xl,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
  action: { maxWidth: 320 },
  columns: { flexDirection: 'row', gap: KitSpacing.xxl },
  column: { flex: 1, gap: KitSpacing.xl },
});
