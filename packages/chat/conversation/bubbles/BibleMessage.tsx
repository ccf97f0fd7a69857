/*
 * Shows a Bible passage in a card that is cut off at a fixed height until the user unfolds it. The
 * passage reports its content height once it is laid out, and that height decides whether the
 * strip with the "read more" label appears. A press on the bubble and a press on the strip run the
 * same toggle, which is undefined when the message is disabled.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';

import { KitScripture } from '~/bible/KitScripture/KitScripture';
import { readMessageData } from '~/chatCore/sdk/messageData';
import { KitText, KitTouchable } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { completeReference } from '../../attachments/passageReference';
import { BubblePressable } from './BubblePressable';
import type { BubbleProps } from './BubbleProps';
import { Card } from './Card';

/** In points. A longer passage is folded. */
const foldedHeight = Platform.OS === 'web' ? 150 : 162;
const titleHeight = 40;
const stripHeight = 25;

/** A Bible passage. A press shows all of a long one. */
export function BibleMessage({ message, disabled }: BubbleProps) {
  const { t } = useTranslation('messaging');
  const colors = useSchemeColors();
  const [isExpanded, setExpanded] = useState(false);
  const [height, setHeight] = useState(0);
  // Without a displayReference the title is the osis value itself.
  const { osis, versionId, displayReference = osis } = readMessageData(message);
  // The hooks stand above this return because React needs them to run in the same order on each
  // render.
  if (!osis || !versionId) return null;

  // The title takes 40 points of the folded card, so a passage is long above 150 - 40 = 110 points
  // on the web and above 162 - 40 = 122 elsewhere. The height starts at 0, so a passage counts as
  // short until it has reported its size.
  const isLong = height > foldedHeight - titleHeight;
  const toggle = disabled ? undefined : () => setExpanded(!isExpanded);
  return (
    <BubblePressable
      holdsControls
      hasMenuOnWeb
      disabled={disabled}
      pressedOpacity={1}
      onPress={toggle}
      style={styles.pressable}>
      <Card
        icon="bible"
        title={displayReference}
        style={!isExpanded && { maxHeight: foldedHeight }}>
        <KitScripture
          osis={completeReference(osis)}
          version={versionId}
          showTitles={false}
          baseFontStyle={textStyle}
          style={isLong && styles.long}
          onContentSizeChange={(_, contentHeight) => setHeight(contentHeight)}
        />
        {isLong && (
          <View style={[styles.strip, { backgroundColor: colors.background }]}>
            <KitTouchable noRadius onPress={toggle}>
              <KitText semiBold fontSize={14}>
                {t(isExpanded ? 'showLess' : 'readMore')}
              </KitText>
            </KitTouchable>
          </View>
        )}
      </Card>
    </BubblePressable>
  );
}

const textStyle = { fontSize: 16, lineHeight: 26 };

/**
 * The strip lies over the bottom of the card. The margin of a long passage has the same height, so
 * the last verse line isn't covered when the card is unfolded.
 */
const styles = StyleSheet.create({
  pressable: { width: '100%' },
  long: { marginBottom: stripHeight },
  strip: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: stripHeight,
    paddingHorizontal: KitSpacing.m,
  },
});
