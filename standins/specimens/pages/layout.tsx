import { KitCopyrightLogo } from '~/kit/controls/KitCopyrightLogo';
import { KitDividerWithText } from '~/kit/layout/KitDividerWithText';
import { KitInfoBanner } from '~/kit/layout/KitInfoBanner';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { PlatformTouchable } from '~/kit/layout/PlatformTouchable';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { Specimen } from '../Specimen';

export default function LayoutPage() {
  return (
    <>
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
      <Specimen title="Row that answers to a press">
        <PlatformTouchable onPress={() => {}} style={{ paddingVertical: KitSpacing.m }}>
          <KitText h1>Psalms</KitText>
          <KitText subtitle>150 chapters</KitText>
        </PlatformTouchable>
      </Specimen>
      <Specimen title="Who made it">
        <KitSafeAreaView>
          <KitCopyrightLogo linkToWebsite viewStyle={{ marginVertical: KitSpacing.xxl }} />
        </KitSafeAreaView>
      </Specimen>
    </>
  );
}
