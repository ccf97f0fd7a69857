import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import { KitTouchable } from '../touch/KitTouchable';
import { useSchemeColors } from '../useSchemeColors';

export interface RowTitleProps {
  /** A string, or an element that replaces the standard title. */
  title?: string | ReactElement;
  onTitlePressed?(): void;
  /** Shows an arrow and enables `onTitlePressed`, for a title that is a string. */
  showViewMore?: boolean;
}

/** The title of a row of tiles, by default with an arrow that leads to more items. */
export function RowTitle({ title, onTitlePressed, showViewMore = true }: RowTitleProps) {
  const colors = useSchemeColors();
  if (typeof title !== 'string') return title;
  return (
    <KitTouchable
      ripple={false}
      underlayColor="transparent"
      onPress={showViewMore ? onTitlePressed : undefined}>
      <View style={styles.title}>
        <KitText bold fontSize={20} color={colors.text}>
          {title}
        </KitText>
        {showViewMore && (
          <View aria-hidden>
            <KitIcon name="arrow-right" size={20} color={colors.textSecondary} />
          </View>
        )}
      </View>
    </KitTouchable>
  );
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', marginBottom: KitSpacing.m },
});
