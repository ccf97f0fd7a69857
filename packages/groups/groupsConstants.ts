/** The routes of the root "Groups". */
export const GroupsScreen = {
  SEARCH: 'Search',
  RESULT: 'Result',
  EVENT_DETAIL: 'GroupEventDetail',
} as const;

/** The module commands that the root "Groups" accepts. */
export const GroupsModuleCommandName = {
  NAVIGATE_GROUP_EVENT: 'navigate_group_event',
  NAVIGATE_GROUP_EVENT_TAKE_ATTENDANCE: 'navigate_group_event_take_attendance',
  NAVIGATE_RESULT: 'navigate_result',
} as const;
