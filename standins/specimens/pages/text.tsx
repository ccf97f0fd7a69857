import { KitText } from '~/kit/text/KitText';

import { Specimen } from '../Specimen';

const verse =
  'The Lord is my shepherd; I shall not want. He maketh me to lie down in green pastures: he leadeth me beside the still waters. He restoreth my soul: he leadeth me in the paths of righteousness for his name’s sake. Yea, though I walk through the valley of the shadow of death, I will fear no evil: for thou art with me.';

export default function TextPage() {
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
        <KitText numberOfLines={3} expandable>
          {verse}
        </KitText>
        <KitText numberOfLines={3} expandable>
          Short enough.
        </KitText>
      </Specimen>
    </>
  );
}
