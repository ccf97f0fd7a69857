/**
 * Removes the characters that reverse all text after them. With one in a name, people could turn around
 * what others write, or make a program look like a picture: "photoexe.jpg" instead of "photogpj.exe".
 */
export const withoutOverrides = <Content>(content: Content) =>
  typeof content === 'string' ? content.replace(/[\u202d\u202e]/g, '') : content;
