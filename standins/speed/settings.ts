import standins from '../../settings/standins';

/** What is measured reports crashes, as shipped builds do. */
export default { ...standins, values: { ...standins.values, SENTRY_ENABLED: 'true' } };
