/*
 * Draws four rows of keys and reports each press to the parent, which keeps the typed text. Keys
 * on the screen and keys of a keyboard, through useKeys, end in the same three callbacks. The last
 * row depends on showConfirmButton, and so does the Enter key.
 */
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitSpacing } from '~/kit/tokens';

import { KioskButton } from './inputs/KioskButton';
import { useKeys } from './useKeys';

interface KeypadProps {
  /** Called with the digit. */
  onKeyInput(digit: string): void;
  onBackspace(): void;
  onConfirm?(): void;
  /**
   * Also switches the Enter key on. onConfirm alone has no effect without it.
   */
  showConfirmButton?: boolean;
  /** The space below each key. */
  buttonMarginBottom?: number;
  /** A height in points is shared by the keys. */
  style?: StyleProp<ViewStyle>;
}

/**
 * One cell of the grid. If there is an icon, it takes the place of the label, which then serves
 * only as the accessible name.
 */
interface Key {
  label: string;
  icon?: IconName;
  press(): void;
}

/** Keys for digits, also for those of a keyboard. */
export function Keypad({
  onKeyInput,
  onBackspace,
  onConfirm,
  showConfirmButton = false,
  buttonMarginBottom = KitSpacing.l,
  style,
}: KeypadProps) {
  const { t } = useTranslation('common');
  const { height } = StyleSheet.flatten(style) ?? {};
  // Four rows have three gaps between them; the margin below the last row isn't counted. A height
  // of 400 with a margin of 16 gives (400 - 48) / 4 = 88. A missing height or a percentage gives
  // 80.
  const keyHeight = typeof height === 'number' ? (height - 3 * buttonMarginBottom) / 4 : 80;

  const digit = (label: string): Key => ({ label, press: () => onKeyInput(label) });
  const backspace: Key = { label: t('delete'), icon: 'backspace', press: onBackspace };
  const confirm: Key = { label: t('buttonTitleLogIn'), icon: 'login', press: () => onConfirm?.() };
  // Without a confirm key an empty cell takes the left place, which keeps 0 in the middle. With
  // one, backspace moves to the left and confirm takes the right.
  const rows = [
    ...['123', '456', '789'].map(digits => Array.from(digits, digit)),
    showConfirmButton ? [backspace, digit('0'), confirm] : [undefined, digit('0'), backspace],
  ];

  // The pattern accepts exactly one digit, so names such as 'F1' don't count as input.
  useKeys(key => {
    if (/^\d$/.test(key)) onKeyInput(key);
    if (key === 'Backspace') onBackspace();
    if (key === 'Enter' && showConfirmButton) onConfirm?.();
  });

  // Positions can serve as keys because rows and cells never change their order. The empty cell is
  // still rendered, since it holds a third of the row's width.
  return (
    <View style={style}>
      {rows.map((row, index) => (
        <View key={index} style={[styles.row, { marginBottom: buttonMarginBottom }]}>
          {row.map((key, column) => (
            <View key={column} style={styles.cell}>
              {key && (
                <KioskButton
                  secondary
                  height={keyHeight}
                  title={key.icon ? '' : key.label}
                  icon={key.icon}
                  iconSize={32}
                  aria-label={key.label}
                  onPress={key.press}
                  titleStyle={styles.digit}
                />
              )}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.l },
  cell: { flex: 1 },
  digit: { fontSize: 36, lineHeight: 43 },
});
