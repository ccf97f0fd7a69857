/*
 * Offers the same save button in two ways: as a component, and as a hook that places it at the
 * right of a screen's header. The hook passes the state on through the screen's options, so the
 * header follows when that state changes.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitLoader } from '../loader/KitLoader';
import { KitText } from '../text/KitText';
import { KitColors, KitSpacing } from '../tokens';
import { KitTouchable } from '../touch/KitTouchable';

interface SaveButtonProps {
  /** Whether there is something to save. */
  canSave: boolean;
  /**
   * Wins over `canSave`: the loader then replaces the button, so a second press can't save again.
   */
  isSaving: boolean;
  onSave(): void;
}

/** Shows a `SaveButton` in the header of the screen. */
export function useSaveButton({ canSave, isSaving, onSave }: SaveButtonProps) {
  const navigation = useNavigation();
  // Calls the `onSave` of the latest render. Callers can pass a new function each time without
  // setting the header's options again.
  const save = useEffectEvent(onSave);
  useEffect(() => {
    navigation.setOptions({
      headerRight: () => <SaveButton canSave={canSave} isSaving={isSaving} onSave={() => save()} />,
    });
  }, [navigation, canSave, isSaving]);
}

/** For pages without a header. Others call `useSaveButton`. */
export function SaveButton({ canSave, isSaving, onSave }: SaveButtonProps) {
  const { t } = useTranslation('common');
  if (isSaving) {
    return (
      <View style={styles.button}>
        <KitLoader small />
      </View>
    );
  }
  // With nothing to save, the button stays in its place, but grey and without a handler.
  return (
    <KitTouchable role="button" onPress={canSave ? onSave : undefined}>
      <View style={styles.button}>
        <KitText semiBold fontSize={17} color={canSave ? KitColors.brand : KitColors.N400}>
          {t('save')}
        </KitText>
      </View>
    </KitTouchable>
  );
}

const styles = StyleSheet.create({
  button: { paddingVertical: KitSpacing.s, paddingHorizontal: KitSpacing.l },
});
