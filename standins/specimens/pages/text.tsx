/*
 * Shows the text presets and texts that are cut off after some lines and can be expanded. Two
 * buttons change the content and the width of the same text, which makes four combinations to
 * check.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { KitButton } from '~/kit/buttons/KitButton';
import { KitText } from '~/kit/text/KitText';

import { Specimen } from '../Specimen';

const verse =
  'The Lord is my shepherd; I shall not want. He maketh me to lie down in green pastures: he leadeth me beside the still waters. He restoreth my soul: he leadeth me in the paths of righteousness for his name’s sake. Yea, though I walk through the valley of the shadow of death, I will fear no evil: for thou art with me.';

/**
 * The last sample has lines of 28 for a font of 30, so its glyphs can be taller than their line
 * although the text is short.
 */
export default function TextPage() {
  // Neither switch remounts the text, so it has to work out anew whether it is cut off when its
  // content or width changes. The short sentence may fit at full width and still wrap at 120.
  const [isLong, setLong] = useState(true);
  const [isWide, setWide] = useState(true);
  return (
    <>
      <Specimen title="Presets">
        <KitText h1>Sunday service</KitText>
        <KitText h2>This week</KitText>
        <KitText subtitle>Serving times</KitText>
        <KitText>{verse}</KitText>
        <KitText serif>{verse}</KitText>
      </Specimen>
      <Specimen title="Cut off after three lines">
        <View style={!isWide && { width: 120 }}>
          <KitText numberOfLines={3} expandable testID="verse">
            {isLong ? verse : 'Short enough for a wide text.'}
          </KitText>
        </View>
        <KitButton small secondary title="Other text" onPress={() => setLong(!isLong)} />
        <KitButton small secondary title="Other width" onPress={() => setWide(!isWide)} />
      </Specimen>
      <Specimen title="Cut off after one line">
        <KitText numberOfLines={1} expandable>
          {verse}
        </KitText>
        <KitText numberOfLines={2} expandable fontSize={30} lineHeight={28}>
          Tight lines
        </KitText>
      </Specimen>
    </>
  );
}
