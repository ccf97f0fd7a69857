/*
 * Joins the names that are present, so a missing one leaves no stray space.
 */
import type { EndUserProfile } from '../groupRecords';

export const getFullName = ({ first_name, last_name }: EndUserProfile) =>
  [first_name, last_name].filter(Boolean).join(' ');
