/*
 * Puts a search icon into a round bar button whose press dispatches a search in the library
 * domain, presented as a modal. It has to be rendered inside the top bar's theme wrapper: the
 * default context returns no colour for the icon.
 */
import { useTranslation } from 'react-i18next';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';
import { KitIcon } from '~/kit/KitComponents';
import { DOMAIN_LIBRARY } from '~/service/searchDomains';

import { BAR_BUTTON_ICON_SIZE_DEFAULT, BarButton } from './BarButton';
import { barIconColors, useTopBarThemeContext } from './TopBarTheme';

/** Opens the search for media. */
export function MediaSearchButton() {
  const { t } = useTranslation('search');
  const { colorForTopBarScheme } = useTopBarThemeContext();
  const openSearch = () =>
    void dispatch({
      handler: 'search',
      authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
      presentationStyle: 'modal',
      domains: [DOMAIN_LIBRARY],
    });
  return (
    <BarButton aria-label={t('headerTitle')} onPress={openSearch}>
      <KitIcon
        name="bar-search"
        size={BAR_BUTTON_ICON_SIZE_DEFAULT}
        color={colorForTopBarScheme(barIconColors)}
      />
    </BarButton>
  );
}
