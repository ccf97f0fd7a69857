/*
 * Lists the loaded periods below a row for adding one, and offers to edit or delete each of them
 * through sheets. The list and the sheets share one state, `open`: the action of a row sets its
 * period, the delete item sets the same period again with `isDeleting`, and clearing it hides both
 * sheets. A deletion invalidates `periodLoads`, the name that a pull on the list loads again too.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useWrite } from '~/auth/useWrite';
import {
  ActionSheetItem,
  IconBox,
  KitConfirmation,
  KitListItem,
  KitModalV2,
  KitText,
  LoadStatus,
} from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { usePull } from '~/kit/lists/usePull';
import { loadAgain } from '~/kit/loading/invalidate';
import { useRouter } from '~/kit/navigation/useRouter';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { isGone } from '~/service/ServiceResponse';
import { type Unavailability, UnavailabilitiesService } from '~/service/UnavailabilitiesService';

import { rowHeight } from './AssignmentItem';
import { formatPeriod, periodLoads, usePeriods } from './periods';
import { SchedulePage } from './SchedulePage';

/** The periods in which the user can't serve. They can add, change and delete them. */
export function AvailabilityScreen() {
  const { t } = useTranslation(['availability', 'common']);
  const { push } = useRouter();
  const load = usePeriods();
  const refreshControl = usePull(() => loadAgain(periodLoads));
  // Undefined means that no sheet is open. A period alone shows the action sheet; with
  // `isDeleting` as well, the confirmation takes its place.
  const [open, setOpen] = useState<{ period: Unavailability; isDeleting?: boolean }>();

  // An empty array is truthy, so a user without periods still gets the list and its row for adding
  // one. Just missing data leads to the load status.
  if (!load.data) {
    return (
      <SchedulePage isCentred>
        <LoadStatus load={load} />
      </SchedulePage>
    );
  }
  return (
    <SchedulePage>
      <KitList
        data={load.data}
        keyExtractor={({ id }) => id}
        animationEnabled={false}
        contentContainerStyle={styles.list}
        refreshControl={refreshControl}
        ListHeaderComponent={
          <KitListItem
            ImageComponent={<IconBox isDark name="add" />}
            title={t('addUnavailablePeriod')}
            minHeight={rowHeight}
            rightIcon=""
            onPress={() => push('/availability/new')}
          />
        }
        renderItem={({ item }) => (
          <KitListItem
            title={formatPeriod(item)}
            subtitle={item.reason}
            minHeight={rowHeight}
            rightActionIcon="action-h"
            rightActionLabel={`${t('common:edit')}: ${formatPeriod(item)}`}
            onRightActionPress={() => setOpen({ period: item })}
          />
        )}
      />
      <PeriodSheets open={open} setOpen={setOpen} />
    </SchedulePage>
  );
}

interface PeriodSheetsProps {
  open?: { period: Unavailability; isDeleting?: boolean };
  setOpen(next?: PeriodSheetsProps['open']): void;
}

function PeriodSheets({ open, setOpen }: PeriodSheetsProps) {
  const { t } = useTranslation(['availability', 'common']);
  const { push } = useRouter();
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  const { running, write } = useWrite<'deleting'>();
  const [shown, setShown] = useState(open?.period); // stays while the sheet closes
  // Setting state while rendering makes React render this component again at once with the new
  // period. On that second pass both are the same object, which ends the loop. When `open` becomes
  // undefined nothing is set, so the sheets keep their texts.
  if (open && open.period !== shown) setShown(open.period);
  // No period has been opened yet. This return has to stay below the hooks, since React needs them
  // in the same order in each render.
  if (!shown) return null;

  const close = () => setOpen(undefined);
  // The confirmation doesn't close on the press itself: `close` is handed over as `onDone`. While
  // `running` is set, the confirm button is disabled, which keeps a second press from sending the
  // deletion twice.
  const remove = () =>
    write('deleting', {
      send: token => UnavailabilitiesService.DeleteUnavailability({ id: shown.id, token }),
      isDone: isGone,
      invalidates: [periodLoads],
      message: t('unavailablePeriodDeleted'),
      onDone: close,
    });
  const days = formatPeriod(shown);
  return (
    <>
      <KitModalV2
        aria-label={days}
        isVisible={Boolean(open) && !open!.isDeleting}
        onClose={close}
        anchorBottom={isSmall}
        coverScreen>
        <KitText fontSize={14} marginBottom={KitSpacing.s}>
          {[days, shown.reason].filter(Boolean).join(' • ')}
        </KitText>
        <ActionSheetItem
          icon="edit"
          iconColor={KitColors.N1000}
          label={t('common:edit')}
          onPress={() => {
            // Clears the shared state before leaving, so that the sheet doesn't stay open on this
            // page while the form is shown.
            close();
            // The id has to remain one segment of the address: "a/b" becomes "a%2Fb", which still
            // fits a path with a single parameter.
            push(`/availability/${encodeURIComponent(shown.id)}`);
          }}
        />
        <ActionSheetItem
          icon="delete"
          iconColor={KitColors.N1000}
          label={t('common:delete')}
          onPress={() => setOpen({ period: shown, isDeleting: true })}
        />
      </KitModalV2>
      <KitConfirmation
        isVisible={Boolean(open?.isDeleting)}
        title={t('deleteUnavailablePeriod')}
        text={t('areYouSureDeleteUnavailability')}
        cancelTitle={t('common:buttonTitleNoCancel')}
        confirmTitle={t('common:buttonTitleYesDelete')}
        isConfirmDisabled={Boolean(running)}
        onClose={close}
        onConfirm={() => void remove()}>
        <View style={styles.period}>
          <KitListItem title={days} subtitle={shown.reason} topBorder bottomBorder={false} />
        </View>
      </KitConfirmation>
    </>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: KitSpacing.l, paddingBottom: KitSpacing.xxl },
  period: { marginTop: KitSpacing.s },
});
