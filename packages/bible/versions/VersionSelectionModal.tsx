/*
 * Lists the translations in a sheet and starts the change when the user presses one. The parent
 * owns the visibility, and this component only asks for a change through `toggleModal`. The choice
 * goes to the store as an asynchronous action, which loads the translation after the sheet has
 * been told to close.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { PlatformTouchable } from '~/kit/touch/PlatformTouchable';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { column } from '../pageLayout';
import { CloseButton, FullScreenSheet } from '../sheets/FullScreenSheet';
import { TopFade } from '../sheets/TopFade';
import { updateBibleVersion } from '../store/actions';
import type { BibleDispatch } from '../store/bibleStore';
import { type BibleVersion, bibleVersions } from './bibleVersions';

interface VersionSelectionModalProps {
  /** The abbreviation of the current translation. */
  bibleVersion: string;
  visible: boolean;
  /**
   * Called by the close button, by the sheet's own `onClose` and after a choice. It has to turn
   * `visible` off.
   */
  toggleModal(): void;
}

/** The sheet in which the reader's users choose a translation. */
export function VersionSelectionModal({
  bibleVersion,
  visible,
  toggleModal,
}: VersionSelectionModalProps) {
  const dispatch = useDispatch<BibleDispatch>();
  const colors = useSchemeColors();

  function selectVersion({ id, api }: BibleVersion) {
    // Not awaited, so the sheet needn't stay open during the load. The action catches a failed
    // load itself and shows a message.
    void dispatch(updateBibleVersion(id, api));
    toggleModal();
  }

  return (
    <FullScreenSheet isVisible={visible} onClose={toggleModal} swipeEnabled>
      <CloseButton onPress={toggleModal} />
      <View style={styles.fill}>
        <TopFade height={30} />
        <ScrollView contentContainerStyle={styles.list}>
          {bibleVersions.map(version => {
            // Compares abbreviations, because the parent passes one. The action gets the `id`
            // instead, so the two must not be mixed up.
            const isCurrent = version.abbreviation === bibleVersion;
            const color = isCurrent ? colors.text : KitColors.N500;
            return (
              <PlatformTouchable
                key={version.id}
                role="radio"
                aria-checked={isCurrent}
                onPress={() => selectVersion(version)}
                underlayColor={colors.pressed}
                style={styles.row}>
                <KitText h1 color={color}>
                  {version.abbreviation}
                </KitText>
                <KitText subtitle color={color}>
                  {version.name}
                </KitText>
              </PlatformTouchable>
            );
          })}
        </ScrollView>
      </View>
    </FullScreenSheet>
  );
}

/**
 * `TopFade` is positioned absolutely within the `fill` view. It therefore lies over the top of the
 * list but not over the close button, which stands outside that view.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { ...column, paddingTop: 20, paddingBottom: KitSpacing.xxl },
  row: { marginHorizontal: KitSpacing.m, padding: KitSpacing.m, borderRadius: KitRadius.s },
});
