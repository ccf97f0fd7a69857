/*
 * Puts the current question into a modal dialog, and renders nothing without one. Cancelling it,
 * as with Escape, gives the same answer as the "no" button: `false`.
 */
import { useQuestion } from '../native/question';

export function QuestionDialog() {
  const question = useQuestion();
  if (!question) return null;
  const { answer, no, text, title, yes } = question;
  return (
    <dialog
      ref={dialog => dialog?.showModal()}
      aria-labelledby="question"
      onCancel={() => answer(false)}>
      <h2 id="question">{title}</h2>
      <p>{text}</p>
      <div className="answers">
        <button onClick={() => answer(false)}>{no}</button>
        <button onClick={() => answer(true)}>{yes}</button>
      </div>
    </dialog>
  );
}
