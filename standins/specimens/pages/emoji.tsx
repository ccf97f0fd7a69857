/*
 * Shows the emoji picker in a panel and appends each chosen emoji to a line of text above it, so
 * repeated choices stay visible in order.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitEmojiPicker } from '~/kit/emoji/KitEmojiPicker';
import { KitText } from '~/kit/text/KitText';
import { KitRadius, KitShadow } from '~/kit/tokens';

import { Specimen } from '../Specimen';

export default function EmojiPage() {
  const [picked, setPicked] = useState('');
  return (
    <Specimen title="Emoji">
      <KitText>{`Picked: ${picked}`}</KitText>
      <View style={styles.panel}>
        <KitEmojiPicker onEmojiSelected={({ emoji }) => setPicked(picked + emoji)} />
      </View>
    </Specimen>
  );
}

/**
 * The panel fills narrow screens and stops growing at 350, with a fixed height of 400 for the
 * picker.
 */
const styles = StyleSheet.create({
  panel: { ...KitShadow.l, width: '100%', maxWidth: 350, height: 400, borderRadius: KitRadius.l },
});
