import debug from 'debug';

const log = debug('umo:account:showPhotoInChat');

/** Gives the chat the user's new photo. Only this loads the chat's store, which is large. */
export async function showPhotoInChat(url: string) {
  try {
    const [{ default: store }, { setProfileImageUrl }] = await Promise.all([
      import('~/chatCore/store/chatStore'),
      import('~/chatCore/store/systemSlice'),
    ]);
    store.dispatch(setProfileImageUrl(url));
  } catch (error) {
    log('Failed to load the store', error); // the chat gets the photo when it next starts
  }
}
