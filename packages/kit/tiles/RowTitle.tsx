import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import { KitTouchable } from '../touch/KitTouchable';
import { useSchemeColors } from '../useSchemeColors';

export interface RowTitleProps {
  /** A text, or something else that says what the row holds. */
  title?: string | ReactElement;
  onTitlePressed?(): void;
  /** Whether a text title leads to more. */
  showViewMore?: boolean;
}

/** The title of a row. One that leads to more has an arrow. */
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
