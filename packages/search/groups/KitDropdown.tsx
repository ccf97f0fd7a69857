/*
 * Renders a pressable title row and, while open, its children below it. Each dropdown keeps its
 * own open state, so several can be open at once.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitFontSize } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

/** A title that shows and hides what belongs to it. */
export function KitDropdown({ title, children }: { title: string; children: ReactNode }) {
  const { text } = useSchemeColors();
  // Starts closed. Closing unmounts the children, so anything that must outlast it, such as a
  // choice, has to be held by the parent.
  const [isOpen, setOpen] = useState(false);
  // The children are siblings of the touchable, not inside it, so a press on them doesn't close
  // the dropdown.
  return (
    <>
      <KitTouchable aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} noRadius>
        <View style={styles.header}>
          <KitText fontSize={KitFontSize.s} color={text}>
            {title}
          </KitText>
          <View aria-hidden>
            <KitIcon name="arrow-down" size={16} color={text} />
          </View>
        </View>
      </KitTouchable>
      {isOpen && children}
    </>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
  },
});
