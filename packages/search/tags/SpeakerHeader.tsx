/*
 * Looks up the tag of a speaker by name within the given apps, and shows its picture, subtitle and
 * description below each other. The name itself comes from the props, so it is there before
 * anything has loaded, and the other parts join it once the load has data.
 */
import { StyleSheet, View } from 'react-native';

import { TextBlock } from '~/blocks/components/TextBlock/TextBlock';
import { KitAvatar, KitText } from '~/kit/KitComponents';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { KitSpacing } from '~/kit/tokens';
import { convertTag } from '~/listItems/tag';
import { TagService } from '~/service/TagService';

interface SpeakerHeaderProps {
  name: string;
  appFilterValue: string;
}

/** The photo of a speaker, and what the church says about them. */
export function SpeakerHeader({ name, appFilterValue }: SpeakerHeaderProps) {
  const { data: speaker } = useLoad(
    ['speaker', name, appFilterValue],
    async (read, name, appKeys) => {
      const response = await TagService.getAll({
        ...read,
        filters: [
          ['app_key', appKeys],
          ['type', 'speaker'],
          ['title', name],
        ],
        includes: ['image'],
        pages: [
          ['size', 1],
          ['number', 1],
        ],
      });
      // The request asks for one tag at most. If no tag has this name, the list is empty and `tag`
      // is undefined.
      const [tag] = jsonOf(response)._embedded.tags;
      // A name without a tag is converted from a stub of type and title, so the load still
      // succeeds and the header shows the name.
      return convertTag(tag ?? { type: 'speaker', title: name });
    },
    { storedFirst: true, isPublic: true, keepsLast: false },
  );
  // All three are undefined until there is data. The margins below depend on them: the name has a
  // small gap before a subtitle, and the large one without.
  const { image, subtitle, description } = speaker ?? {};
  return (
    <View style={styles.header}>
      <KitAvatar size={80} imageUrl={image} nickname={name} />
      <KitText
        h1
        black
        center
        role="heading"
        marginTop={KitSpacing.m}
        marginBottom={subtitle ? KitSpacing.xs : KitSpacing.xl}>
        {name}
      </KitText>
      {subtitle ? (
        <KitText body1 center marginBottom={description ? KitSpacing.m : KitSpacing.xl}>
          {subtitle}
        </KitText>
      ) : null}
      {description ? (
        <TextBlock
          content={description}
          align="center"
          numberOfLines={3}
          topSpacing="none"
          bottomSpacing="xl"
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { alignItems: 'center', paddingTop: KitSpacing.m, paddingHorizontal: KitSpacing.l },
});
