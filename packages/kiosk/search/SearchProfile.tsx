/*
 * Switches between the search by phone, which comes first, and the search by e-mail. The header's
 * title names the current way and its action the other one. Whenever the screen gains focus, what
 * the last family left in the check-in context is cleared.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { KitContainer } from '~/kit/KitComponents';
import { useSizeClass } from '~/kit/sizes/SizeClass';

import { useCheckInContext } from '../CheckInContext';
import { HeaderWithAction } from '../header/HeaderWithAction';
import { useOnFocus } from '../useOnFocus';
import { SearchByEmail } from './SearchByEmail';
import { SearchByPhone } from './SearchByPhone';
import { SearchFooter } from './SearchFooter';

/** People say who they are. */
export function SearchProfile() {
  const { t } = useTranslation('check-in');
  const { windowWidth, windowHeight } = useSizeClass();
  // A switch unmounts the other search, so what was typed there is gone on return.
  const [isByEmail, setByEmail] = useState(false);
  const { setAdultCheckingIn, setSelectedHousehold, setMatchedAdultProfileIds } =
    useCheckInContext();
  // the next family may be there, and browsers have a button that goes forward
  useOnFocus(() => {
    // Called without a value, so the adult, the household and the matched ids are unset together;
    // one left over would mix two families.
    setAdultCheckingIn();
    setSelectedHousehold();
    setMatchedAdultProfileIds();
  });

  return (
    <KitContainer size={windowWidth > windowHeight ? 'l' : 'm'}>
      <HeaderWithAction
        title={t(isByEmail ? 'titleSearchByEmail' : 'titleSearchByPhoneNumber')}
        actionTitle={t(isByEmail ? 'titleSearchByPhone' : 'titleSearchByEmail')}
        action={() => setByEmail(!isByEmail)}
      />
      {isByEmail ? (
        <SearchByEmail />
      ) : (
        <>
          <SearchByPhone />
          <SearchFooter />
        </>
      )}
    </KitContainer>
  );
}
