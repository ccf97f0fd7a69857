import i18n from '~/kit/i18n';
import { DOMAIN_APPS, DOMAIN_GROUPS, DOMAIN_LIBRARY } from '~/service/searchDomains';

export const searchConstants = {
  /** The storage key of the chosen location. */
  KEY_LOCATION_QUERY_DESCRIPTION: 'location-query-description',
  VALUE_CURRENT_LOCATION: i18n.t('common:currentLocation'),
  VALUE_CURRENT_LOCATION_ERROR: i18n.t('common:currentLocationError'),

  CONTEXT_MEDIA: 'media',
  CONTEXT_GROUPS: 'groups',

  DOMAIN_APPS,
  DOMAIN_LIBRARY,
  DOMAIN_GROUPS,

  /** The module commands that open a screen of the root "Search", or the root "List". */
  COMMAND_NAVIGATE_SEARCH: 'navigate_search',
  COMMAND_NAVIGATE_BROWSE: 'navigate_browse',
  COMMAND_NAVIGATE_RESULT: 'navigate_result',
  COMMAND_NAVIGATE_TOUR: 'navigate_tour',
  COMMAND_NAVIGATE_LIST: 'navigate_list',
} as const;
