/*
 * Puts a button into the navigator's header and keeps it in step with the form. The header is set
 * again when one of the two flags changes, not on every render.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitLoader, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface SaveButtonProps {
  /** Whether there is something to save. */
  canSave: boolean;
  isSaving: boolean;
  onSave(): void;
}

/** Shows "Save" in the header of the screen. */
export function useSaveButton({ canSave, isSaving, onSave }: SaveButtonProps) {
  const navigation = useNavigation();
  // Callers may pass a new function on each render. The effect event calls the latest one, so a
  // press saves the current state although the function isn't a dependency.
  const save = useEffectEvent(onSave);
  useEffect(() => {
    navigation.setOptions({
      headerRight: () => <SaveButton {...{ canSave, isSaving }} onSave={() => save()} />,
    });
  }, [navigation, canSave, isSaving]);
}

function SaveButton({ canSave, isSaving, onSave }: SaveButtonProps) {
  const { t } = useTranslation('common');
  // The loader takes the button's place, so a second press can't start another save.
  if (isSaving) {
    return (
      <View style={styles.button}>
        <KitLoader small />
      </View>
    );
  }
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
