/*
 * Shows one dialog for two phases of a search, the wait and the empty result, with `isSearching`
 * choosing between them. The result offers two ways on, closing or signing up. It holds no state:
 * the parent opens, closes and clears up through the callbacks.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitSpacing } from '~/kit/tokens';

import { KioskModal } from '../dialogs/KioskModal';
import { KioskModalButton } from '../dialogs/KioskModalButton';

interface NoResultsModalProps {
  isVisible: boolean;
  /** Shows only a loader. */
  isSearching: boolean;
  /** What somebody has searched for. */
  query: string;
  /**
   * Serves the Close button as well as the modal itself.
   */
  onClose(): void;
  onModalHide(): void;
  /**
   * The button closes nothing by itself, so the parent has to close the dialog before it moves on.
   */
  onSignUp(): void;
}

/** Shows that a search is running, or that it has found nobody. */
export function NoResultsModal({ query, isSearching, onSignUp, ...dialog }: NoResultsModalProps) {
  // Keys without a prefix come from the first namespace.
  const { t } = useTranslation(['check-in', 'common']);
  return (
    <KioskModal
      {...dialog}
      width={600}
      isLoading={isSearching}
      title={t('common:noResultsFoundFor', { query })}
      subtitle={t('subtitleNoResultsFound')}
      footer={
        <View style={styles.buttons}>
          <KioskModalButton
            small
            secondary
            title={t('common:buttonTitleClose')}
            onPress={dialog.onClose}
          />
          <KioskModalButton small title={t('buttonTitleNewHereSignUp')} onPress={onSignUp} />
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: KitSpacing.m,
    paddingTop: KitSpacing.l,
  },
});
