import { type FormEvent, useState } from 'react';

interface SenderProps {
  label: string;
  action: string;
  /** The names that the user can choose, each with example data. */
  examples: Record<string, unknown>;
  onSend: (name: string, data: any) => void;
}

/** A form to choose a root or an event and send it to the phone, with data as JSON. */
export function Sender({ action, examples, label, onSend }: SenderProps) {
  const names = Object.keys(examples);
  const [chosen, setChosen] = useState<string>();
  const [text, setText] = useState<string>();
  const [problem, setProblem] = useState('');

  const name = chosen ?? names[0];
  const json = text ?? JSON.stringify(examples[name] ?? null);

  const choose = (next: string) => {
    setChosen(next);
    setText(undefined);
    setProblem('');
  };

  const send = (event: FormEvent) => {
    event.preventDefault();
    try {
      onSend(name, JSON.parse(json) ?? undefined);
      setProblem('');
    } catch (error) {
      setProblem(String(error));
    }
  };

  return (
    <form className="sender" onSubmit={send}>
      <label>
        {label}
        <select value={name} onChange={event => choose(event.target.value)}>
          {names.map(option => (
            <option key={option}>{option}</option>
          ))}
        </select>
      </label>
      <input
        aria-label={`${label}: JSON`}
        spellCheck={false}
        value={json}
        onChange={event => setText(event.target.value)}
      />
      <button>{action}</button>
      {problem && <p role="alert">{problem}</p>}
    </form>
  );
}
