/*
 * Shows how complete the profile is, as a ring and a percentage, with a button at the end. Below
 * 100 percent the button explains the row in a callout; at 100 it removes the row. The removal is
 * remembered in storage under one key, which an effect writes or reads whenever the profile
 * becomes complete or incomplete. The row therefore comes back when the profile falls below 100,
 * and stays until it is removed again.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { AnchoredCallout, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { arrowSize, EVerticalAlignAchor } from '~/kit/overlays/placeCallout';
import { getStoredItem, setStoredItem } from '~/kit/storage';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { CircularProgress } from './CircularProgress';

/** As wide as the space for the icons in the fields above. */
const buttonSize = 48;

const belowRow = { top: 68, left: 0, right: 0 };
/** Inside the padding of the callout. */
const belowButton = { top: -24, right: (buttonSize - arrowSize) / 2 - KitSpacing.l };

const storageKey = 'progress-bar-callout-hidden';

interface CompletionRowProps {
  /** How much of the profile is filled in, from 0 to 100. */
  percent: number;
  appTitle?: string;
}

/** Invites people to complete their profile. Once it is complete, they can remove this row for good. */
export function CompletionRow({ percent, appTitle = '' }: CompletionRowProps) {
  const { t } = useTranslation(['blocks', 'common']);
  const colors = useSchemeColors();
  // True until storage has answered, so that a row that was removed earlier doesn't flash up.
  // Below 100 percent this value has no effect.
  const [isHidden, setHidden] = useState(true);
  const [isExplained, setExplained] = useState(false);
  // Compares exactly, so a percentage such as 99.5 still counts as incomplete.
  const isComplete = percent === 100;

  useEffect(() => {
    // Forgets an earlier removal as soon as something is missing. The void makes the effect return
    // nothing, because React would take a returned value for its cleanup.
    if (!isComplete) return void setStoredItem(storageKey, 'false');
    let isCurrent = true;
    // Anything but 'true' shows the row, also when nothing has been stored yet.
    void getStoredItem(storageKey).then(value => isCurrent && setHidden(value === 'true'));
    // An answer that arrives after the row is gone, or after the percentage has left 100, must not
    // change the state any more.
    return () => void (isCurrent = false);
  }, [isComplete]);

  // The state removes the row at once, and the stored value keeps it away the next time it is
  // mounted.
  function hide() {
    setHidden(true);
    void setStoredItem(storageKey, 'true');
  }

  // Has to stay below the hooks, which must run in the same order on each render.
  if (isComplete && isHidden) return null;
  return (
    <View style={[styles.row, { borderColor: colors.border }]}>
      <CircularProgress percent={percent} label={t('extraFields.completeProfile')} />
      <View aria-hidden style={styles.texts}>
        <KitText semiBold fontSize={16} lineHeight={24} color={colors.text}>
          {t('extraFields.completeProfile')}
        </KitText>
        <KitText gray fontSize={16}>
          {percent}%
        </KitText>
      </View>
      {isComplete ? (
        <KitTouchableIcon
          name="remove"
          size={20}
          buttonSize={buttonSize}
          color={KitColors.N300}
          aria-label={t('common:remove')}
          onPress={hide}
        />
      ) : (
        <KitTouchableIcon
          name="info"
          size={20}
          buttonSize={buttonSize}
          color={KitColors.N300}
          aria-label={t('extraFields.calloutTitle')}
          onPress={() => setExplained(true)}
        />
      )}
      {isExplained && (
        <AnchoredCallout
          verticalAlignAnchor={EVerticalAlignAchor.TOP}
          calloutAbsolutePosition={belowRow}
          anchorAbsolutePosition={belowButton}
          title={t('extraFields.calloutTitle')}
          body={t('extraFields.callout', { appTitle })}
          dismiss={() => setExplained(false)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    paddingTop: KitSpacing.l,
    borderTopWidth: 1,
    zIndex: 2,
  },
  texts: { flex: 1 },
});
