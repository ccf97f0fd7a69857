import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { KitContainer } from '~/kit/KitComponents';
import { useSizeClass } from '~/kit/sizes/SizeClass';

import { HeaderWithAction } from '../header/HeaderWithAction';
import { SearchByEmail } from './SearchByEmail';
import { SearchByPhone } from './SearchByPhone';
import { SearchFooter } from './SearchFooter';

/** People say who they are. */
export function SearchProfile() {
  const { t } = useTranslation('check-in');
  const { windowWidth, windowHeight } = useSizeClass();
  const [isByEmail, setByEmail] = useState(false);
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
