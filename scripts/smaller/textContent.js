/** The text of a parsed HTML element, without its tags. */
export const textContent = ({ data = '', type, children }) => {
  if (type === 'comment') return '';
  return children ? children.map(textContent).join('') : data;
};
