import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { AnchoredCallout, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { getStoredItem, setStoredItem } from '~/kit/storage';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { CircularProgress } from './CircularProgress';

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
  const [isHidden, setHidden] = useState(true);
  const [isExplained, setExplained] = useState(false);
  const [anchor, setAnchor] = useState({ anchorX: 0, anchorY: 0 });
  const isComplete = percent === 100;

  useEffect(() => {
    if (!isComplete) return void setStoredItem(storageKey, 'false');
    let isCurrent = true;
    void getStoredItem(storageKey).then(value => isCurrent && setHidden(value === 'true'));
    return () => void (isCurrent = false);
  }, [isComplete]);

  function hide() {
    setHidden(true);
    void setStoredItem(storageKey, 'true');
  }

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
      <View
        onLayout={({ nativeEvent: { layout } }) =>
          setAnchor({
            anchorX: Math.round(layout.x + layout.width / 2),
            anchorY: Math.round(layout.y + layout.height),
          })
        }>
        {isComplete ? (
          <KitTouchableIcon
            name="remove"
            size={20}
            color={KitColors.N300}
            aria-label={t('common:remove')}
            onPress={hide}
          />
        ) : (
          <KitTouchableIcon
            name="info"
            size={20}
            color={KitColors.N300}
            aria-label={t('extraFields.calloutTitle')}
            onPress={() => setExplained(true)}
          />
        )}
      </View>
      {isExplained && (
        <AnchoredCallout
          {...anchor}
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
