interface NoticeProps {
  note: string;
  details?: Record<string, unknown>;
}

/** A note that replaces a screen which only a real shell has. */
export function Notice({ note, details = {} }: NoticeProps) {
  const facts = Object.entries(details).filter(([, value]) => value !== undefined);
  return (
    <div className="notice">
      <p role="status">{note}</p>
      {facts.length > 0 && (
        <dl>
          {facts.map(([name, value]) => (
            <div key={name}>
              <dt>{name}</dt>
              <dd>{typeof value === 'string' ? value : JSON.stringify(value)}</dd>
            </div>
          ))}
        </dl>
      )}
    </div>
  );
}
