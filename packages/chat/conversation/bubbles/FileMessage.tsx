/*
 * Shows an attached file as a row with an icon, its name, and either its kind or the progress of
 * its upload. The MIME type picks the icon and the translation key from one table. A press hands
 * the name and address to openFile by way of useOneAtATime, whose running flag also tints the
 * frame.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { BubblePressable } from './BubblePressable';
import type { BubbleProps } from './BubbleProps';
import { openFile } from './openFile';
import { isUploading, UploadBar } from './UploadBar';
import { useCardWidth } from './useCardWidth';

/** The first one that matches the MIME type counts. */
const kinds = [
  [/^application\/pdf$/, 'file-pdf', 'fileKind_pdf'],
  [/^application\/zip$/, 'file-zip', 'fileKind_zip'],
  [/^text\/csv$/, 'file-csv', 'fileKind_csv'],
  [/^text\//, 'file-text', 'fileKind_text'],
  [/^audio\//, 'file-audio', 'fileKind_audio'],
  [/^video\//, 'file-video', 'fileKind_video'],
  [/^/, 'file-file', 'fileKind_other'],
] as const satisfies [type: RegExp, icon: IconName, name: string][];

/** A file with its name and kind. A press opens it. */
export function FileMessage({ message, disabled }: BubbleProps) {
  const { t } = useTranslation('messaging');
  const colors = useSchemeColors();
  const width = useCardWidth('55%', '65%');
  const { running, run } = useOneAtATime();
  const { name, url, type = '' } = message;
  // The order of the table matters: text/csv meets its own row before the general text row, while
  // text/html falls through to file-text. The last pattern matches every string, also the empty
  // one that stands in for a missing type, so find always returns a row and the assertion holds.
  const [, icon, kind] = kinds.find(([pattern]) => pattern.test(type))!;
  return (
    <BubblePressable
      role="link"
      disabled={disabled}
      onPress={() => void run('open', async () => void (await openFile(name, url)))}
      style={[
        styles.frame,
        { width, borderColor: colors.border },
        running && { backgroundColor: colors.fill },
      ]}>
      <KitIcon name={icon} size={52} color={colors.text} />
      <View style={styles.texts}>
        <KitText semiBold color={colors.text} numberOfLines={2}>
          {name}
        </KitText>
        {isUploading(message) ? <UploadBar message={message} /> : <KitText>{t(kind)}</KitText>}
      </View>
    </BubblePressable>
  );
}

/**
 * The minWidth wins over a smaller width from useCardWidth. The texts take what the icon leaves,
 * so a long name wraps and is cut after two lines instead of widening the frame.
 */
const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
    minWidth: 250,
    marginTop: KitSpacing.xs,
    padding: KitSpacing.s,
    borderWidth: 1,
    borderRadius: KitRadius.l,
  },
  texts: { flex: 1, gap: KitSpacing.xxs },
});
