import standins from '../../settings/standins';

/** The benchmark measures with crash reporting on, as in a real deployment. */
export default { ...standins, values: { ...standins.values, SENTRY_ENABLED: 'true' } };
