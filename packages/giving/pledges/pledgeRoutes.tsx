import { NativeAppWrapper } from './NativeAppWrapper';
import { PledgeDetailsScreen } from './PledgeDetailsScreen';
import { PledgeListScreen } from './PledgeListScreen';

/** The list of pledges in the app. */
export const PledgeHistoryRoute = () => (
  <NativeAppWrapper>
    <PledgeListScreen />
  </NativeAppWrapper>
);

/** One pledge in the app. */
export const PledgeDetailsRoute = ({ id }: { id: string }) => (
  <NativeAppWrapper>
    <PledgeDetailsScreen id={id} />
  </NativeAppWrapper>
);
