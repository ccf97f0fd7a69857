import gte from 'semver/functions/gte';
import valid from 'semver/functions/valid';

/** Compares semantic versions, such as "6.13.0". False if `version` is invalid. */
export const isAtLeastVersion = (version: string | undefined, minimum: string) =>
  Boolean(valid(version)) && gte(version!, minimum);
