/*
 * Checks the position that `placeCallout` computes for bubbles on both sides of a point, and that
 * the arrow's centre lies on the point.
 */
import { EHorizontalAlignAchor, EVerticalAlignAchor, placeCallout } from './placeCallout';

const { BOT, TOP } = EVerticalAlignAchor;
const { LEFT, RIGHT } = EHorizontalAlignAchor;

test.each([
  ['above a point at the right edge', BOT, RIGHT, 350, 388],
  ['above a point far from the right edge', BOT, RIGHT, 320, 388],
  ['below a point', TOP, LEFT, 200, 512],
  ['at the left margin for a point close to the edge', TOP, LEFT, 30, 512],
])('the arrow touches the point: a bubble %s', (_, vertical, horizontal, anchorX, top) => {
  // With the point at y 500, a bubble above it gets top 500 - 100 - 12 = 388, one below it 500 +
  // 12 = 512.
  const size = { width: 300, height: 100 };
  const window = { windowWidth: 390, padding: 18 };
  const place = { vertical, horizontal, anchorX, anchorY: 500 };
  const { bubble, arrow } = placeCallout({ ...size, ...window, ...place });
  expect(bubble.top).toBe(top);
  expect(bubble.left).toBeGreaterThanOrEqual(18);

  const start = bubble.left + 18;
  const end = bubble.left + size.width - 18;
  // 9 is half the arrow's width. The arrow has either `left` or `right`, as the bubble is aligned.
  const centre = 'left' in arrow ? start + arrow.left! + 9 : end - arrow.right! - 9;
  expect(centre).toBe(anchorX);
});
