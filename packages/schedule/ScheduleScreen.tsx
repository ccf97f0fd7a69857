/*
 * Shows the requests as one flat list of headings and rows, below the entry to the unavailable
 * periods. Loaded assignments pass through `toAssignmentSections` and are then flattened. A press
 * in a row sets `open`, from which `AnswerSheets` gets the row, the answer and the step to show. A
 * command from the start bypasses those sheets and goes straight to `useAnswer`, without waiting
 * for the list.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useUserLoad } from '~/auth/useUserLoad';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { hostPlatform } from '~/kit/host';
import { IconBox, KitListItem, KitText, LoadStatus } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { usePull } from '~/kit/lists/usePull';
import { loadAgain } from '~/kit/loading/invalidate';
import { jsonOf } from '~/kit/loading/jsonOf';
import type { ModuleCommand } from '~/kit/ModuleCommand';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { type Assignment, AssignmentsService } from '~/service/AssignmentsService';

import { AnswerSheets, type OpenAnswer } from './AnswerSheets';
import { AssignmentItem, rowHeight } from './AssignmentItem';
import {
  type Answer,
  type AssignmentRow,
  STATUS_CONFIRMED,
  STATUS_DENIED,
  toAssignmentSections,
} from './assignmentRows';
import { NotificationsPrompt } from './NotificationsPrompt';
import { usePeriods } from './periods';
import { SchedulePage } from './SchedulePage';
import { assignmentLoads, useAnswer } from './useAnswer';

/**
 * The first part of the key is the name that `useAnswer` invalidates after an answer and that a
 * pull loads again.
 */
const useAssignments = () =>
  useUserLoad([assignmentLoads, 'schedule'], async (read): Promise<Assignment[]> => {
    // `toAssignmentSections` reads both from `_embedded`, and it skips an assignment that comes
    // without its event.
    const includes = ['zedoz-event', 'profile'];
    const body = jsonOf(await AssignmentsService.getAll({ includes, ...read }));
    return body._embedded?.assignments ?? [];
  });

/**
 * `Partial` makes a lookup possibly undefined for the type checker, so a command with another name
 * has to be handled, and is ignored below.
 */
const answersOfCommands: Partial<Record<string, Answer>> = {
  confirm: STATUS_CONFIRMED,
  decline: STATUS_DENIED,
};

/** Sends the answer with which the shell has started the root, as after a press in a notification. */
function useAnswerOfCommand(takeCommand: () => ModuleCommand | undefined) {
  const { answer } = useAnswer();
  // An effect event sees the `answer` of the latest render, so the effect below can run on mount
  // alone without listing it as a dependency.
  const run = useEffectEvent(() => {
    // Without a command the name is empty and finds no status. A command without an id is dropped
    // too, and a decline sent from here carries an empty reason.
    const { name = '', assignment_id: id } = takeCommand() ?? {};
    const status = answersOfCommands[name];
    if (status && id) void answer(String(id), status, '');
  });
  // Runs again with each new mount, such as after another sign-in. What prevents a second answer
  // is `takeCommand`, which hands the command out just once.
  useEffect(() => run(), []);
}

interface ScheduleScreenProps {
  /** Returns the command of the start once, and nothing afterwards. */
  takeCommand(): ModuleCommand | undefined;
}

/** The requests to serve, by day. People accept and decline them here. */
export function ScheduleScreen({ takeCommand }: ScheduleScreenProps) {
  const { t } = useTranslation('schedule');
  const { user } = useShellContext();
  const load = useAssignments();
  const refreshControl = usePull(() => loadAgain(assignmentLoads));
  const [open, setOpen] = useState<OpenAnswer>();
  // Stands above the early return, as hooks must, so the answer is sent even while the list is
  // still loading.
  useAnswerOfCommand(takeCommand);

  if (!load.data) {
    return (
      <SchedulePage isCentred>
        <LoadStatus load={load} />
      </SchedulePage>
    );
  }
  // Two days with two requests and one become [day, row, row, day, row]. A string is a heading and
  // an object is a row, which is how the key and the renderer tell them apart. The heading can
  // serve as a key because the sections never repeat a day's text.
  const items = toAssignmentSections(load.data, user?.id, t).flatMap(
    ({ sectionHeader, data }): (string | AssignmentRow)[] => [sectionHeader, ...data],
  );
  return (
    <SchedulePage>
      <KitList
        data={items}
        keyExtractor={item => (typeof item === 'string' ? item : item.id)}
        animationEnabled={false}
        contentContainerStyle={styles.list}
        refreshControl={refreshControl}
        ListHeaderComponent={<AvailabilitySection />}
        ListEmptyComponent={<ScheduleEmptyState />}
        renderItem={({ item }) =>
          typeof item === 'string' ? (
            <Heading text={item} />
          ) : (
            <AssignmentItem
              row={item}
              onAnswer={answer => setOpen({ row: item, answer, step: 'confirm' })}
              onMore={() => {
                // Offers the opposite of a denial. Other statuses, 'unknown' as well as
                // 'confirmed', lead to a decline.
                const answer = item.status === STATUS_DENIED ? STATUS_CONFIRMED : STATUS_DENIED;
                setOpen({ row: item, answer, step: 'more' });
              }}
            />
          )
        }
      />
      <AnswerSheets open={open} setOpen={setOpen} />
      {hostPlatform !== 'web' && <NotificationsPrompt />}
    </SchedulePage>
  );
}

const Heading = ({ text }: { text: string }) => (
  <KitText
    bold
    role="heading"
    aria-level={2}
    fontSize={20}
    color={useSchemeColors().text}
    marginTop={KitSpacing.xl}>
    {text}
  </KitText>
);

/** Leads to the periods in which the user can't serve. */
function AvailabilitySection() {
  const { t } = useTranslation('availability');
  const { push } = useRouter();
  const { data, reload } = usePeriods();
  useOnReturn(reload);
  // The index is the number of periods: 0 takes the first text and 1 the second. From 2 on the
  // lookup gives undefined, and the plural text with the number steps in. Until the data has
  // loaded there is no subtitle.
  const subtitles = ['specifyUnavailableSubtitle', 'unavailableDateSubtitle'] as const;
  const subtitle =
    data && t(subtitles[data.length] ?? 'unavailableDatesSubtitle', { number: data.length });
  return (
    <>
      <Heading text={t('headerTitle')} />
      <KitListItem
        ImageComponent={<IconBox name="calendar-cancel" />}
        title={t('manageAvailabilityTitle')}
        subtitle={subtitle}
        minHeight={rowHeight}
        showRightIconOnAndroid
        onPress={() => push('/availability')}
      />
    </>
  );
}

function ScheduleEmptyState() {
  const { t } = useTranslation('schedule');
  return (
    <View style={styles.empty}>
      <IconBox name="calendar" />
      <KitText center>{t('emptyStateTitle')}</KitText>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: KitSpacing.l, paddingBottom: KitSpacing.xxl },
  empty: { alignItems: 'center', gap: KitSpacing.m, padding: KitSpacing.xxl },
});
