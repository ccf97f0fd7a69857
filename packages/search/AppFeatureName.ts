/** The names of an app's features, as in `ShellApp.features`. */
export const AppFeatureName = {
  MEDIA_DOWNLADS: 'media-downloads',
  SEARCH_MEDIA: 'search:media',
  NOTES: 'notes',
  MESSAGES: 'messages',
} as const;

/** Whether people can search the media of an app. */
export const hasMediaSearch = (features: { name: string; enabled: boolean }[] = []) =>
  features.some(({ name, enabled }) => name === AppFeatureName.SEARCH_MEDIA && enabled);
