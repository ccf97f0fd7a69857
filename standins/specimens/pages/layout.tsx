import { View } from 'react-native';

import { KitCopyrightLogo } from '~/kit/controls/KitCopyrightLogo';
import { KitDividerWithText } from '~/kit/layout/KitDividerWithText';
import { KitFrame } from '~/kit/layout/KitFrame';
import { KitInfoBanner } from '~/kit/layout/KitInfoBanner';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { KitSection } from '~/kit/layout/KitSection';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { PlatformTouchable } from '~/kit/touch/PlatformTouchable';

import { Specimen } from '../Specimen';

/**
 * The sections and cards stand in Views of their own rather than in a Specimen. The first View
 * pads only vertically, so the texts in the sections bring their own horizontal margin; the second
 * pads all sides and sets the N50 background behind the cards.
 */
export default function LayoutPage() {
  return (
    <>
      <View style={{ paddingVertical: KitSpacing.l, gap: KitSpacing.xl }}>
        <KitSection title="Schedule" badge="3 New" onPress={() => {}}>
          <KitText marginHorizontal={KitSpacing.l}>Under a title that leads to more</KitText>
        </KitSection>
        <KitSection title="Giving">
          <KitText marginHorizontal={KitSpacing.l}>Under a plain title</KitText>
        </KitSection>
      </View>
      <View style={{ padding: KitSpacing.l, gap: KitSpacing.l, backgroundColor: KitColors.N50 }}>
        <KitFrame title="Groups near you" enableChevron onPress={() => {}}>
          <KitText margin={KitSpacing.l}>In a card that leads to more</KitText>
        </KitFrame>
        <KitFrame title="This week">
          <KitText margin={KitSpacing.l}>In a card</KitText>
        </KitFrame>
      </View>
      <Specimen title="Banners">
        <KitInfoBanner
          icon="clock"
          title="Pending approval"
          subtitle="You requested to join this group on Mar 5, 2027"
        />
        <KitInfoBanner
          icon="info"
          subtitle="3 members have already been checked in. "
          linkTitle="Reprint labels"
          link={() => {}}
        />
        <KitInfoBanner
          icon="check"
          iconColor={KitColors.G300}
          title="Checked in"
          subtitle="Sunday school • 9:41am"
        />
      </Specimen>
      <Specimen title="Divider">
        <KitDividerWithText text="or" />
      </Specimen>
      <Specimen title="Pressable row">
        <PlatformTouchable onPress={() => {}} style={{ paddingVertical: KitSpacing.m }}>
          <KitText h1>Psalms</KitText>
          <KitText subtitle>150 chapters</KitText>
        </PlatformTouchable>
      </Specimen>
      <Specimen title="Copyright">
        <KitSafeAreaView>
          <KitCopyrightLogo linkToWebsite viewStyle={{ marginVertical: KitSpacing.xxl }} />
        </KitSafeAreaView>
      </Specimen>
    </>
  );
}
