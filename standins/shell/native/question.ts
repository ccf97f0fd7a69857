import { createStore } from '../store';

interface Question {
  title: string;
  text: string;
  yes: string;
  no: string;
  answer: (isYes: boolean) => void;
}

const store = createStore<{ question?: Question }>({});

export const useQuestion = () => store.useState().question;

/** Shows the system's own dialog and waits for the user's answer. */
export async function ask(question: Omit<Question, 'answer'>) {
  const isYes = await new Promise<boolean>(answer =>
    store.set({ question: { ...question, answer } }),
  );
  store.set({ question: undefined });
  return isYes;
}
