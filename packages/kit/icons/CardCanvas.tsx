/*
 * Adds the shapes stored under the icon's label to the drawing, then leaves the rendering to
 * `IconCanvas`.
 */
import cards from './cards.json';
import { IconCanvas, type IconCanvasProps } from './IconCanvas';

/** The icon of a payment card. */
export default function CardCanvas({ drawing, ...props }: IconCanvasProps) {
  const shapes = cards[props.label as keyof typeof cards];
  return <IconCanvas drawing={{ ...drawing, shapes }} {...props} />;
}
