/*
 * Opens dialogs from within each other and closes the outer one first, to check where the focus
 * ends up.
 */
import { makeModal } from './makeModal';

function openDialog() {
  const opener = document.activeElement as HTMLElement;
  const dialog = document.body.appendChild(document.createElement('div'));
  dialog.setAttribute('role', 'dialog');
  dialog.tabIndex = -1;
  const release = makeModal(dialog, opener, jest.fn());
  // Takes the focus, so the next dialog that opens has this button as its opener.
  dialog.appendChild(document.createElement('button')).focus();
  return { dialog, release };
}

test('the focus returns to the page from a dialog that opened in one that has closed', () => {
  const button = document.body.appendChild(document.createElement('button'));
  button.focus();
  const people = openDialog();
  const menu = openDialog();
  people.release();
  menu.release(); // the button that opened the menu is still there, because dialogs fade out
  expect(document.activeElement).toBe(button);

  const question = openDialog();
  const peopleAgain = openDialog();
  // The focus is in the other dialog now, so this moves nothing. The opener of that dialog then
  // leaves the page with its parent.
  question.release();
  question.dialog.remove();
  peopleAgain.release();
  expect(document.activeElement).toBe(button);
});
