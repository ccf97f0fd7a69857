/**
 * A burning candle as a Lottie animation. Colours are red, green and blue from 0 to 1. The origin
 * of a flame is its lower end, so that it stretches upwards.
 */

const frames = 90;

/** A property that is not animated. */
const still = (value: unknown) => ({ a: 0, k: value });

/** A property that moves smoothly through the values and back to the first, in a loop. */
const flicker = (...values: number[][]) => ({
  a: 1,
  k: [...values, values[0]].map((value, index) => ({
    t: Math.round((index * frames) / values.length),
    s: value,
    i: { x: 0.5, y: 1 },
    o: { x: 0.5, y: 0 },
  })),
});

const layer = (shape: object, color: number[], place: object) => ({
  ty: 4,
  ip: 0,
  op: frames,
  st: 0,
  ks: { o: still(100), r: still(0), a: still([0, 0, 0]), s: still([100, 100, 100]), ...place },
  shapes: [
    {
      ty: 'gr',
      it: [
        shape,
        { ty: 'fl', c: still([...color, 1]), o: still(100) },
        {
          ty: 'tr',
          p: still([0, 0]),
          a: still([0, 0]),
          s: still([100, 100]),
          r: still(0),
          o: still(100),
        },
      ],
    },
  ],
});

const drop = (width: number, height: number) => ({
  ty: 'sh',
  ks: still({
    c: true,
    v: [
      [0, 0],
      [width, -height * 0.35],
      [0, -height],
      [-width, -height * 0.35],
    ],
    i: [
      [-width * 0.6, 0],
      [0, height * 0.2],
      [width * 0.2, height * 0.25],
      [0, -height * 0.25],
    ],
    o: [
      [width * 0.6, 0],
      [0, -height * 0.25],
      [-width * 0.2, height * 0.25],
      [0, height * 0.2],
    ],
  }),
});

const glow = { ty: 'el', p: still([0, 0]), s: still([150, 150]) };
const wax = { ty: 'rc', p: still([0, 40]), s: still([40, 80]), r: still(6) };
const wick = { ty: 'rc', p: still([0, -5]), s: still([3, 12]), r: still(1) };

export const candle = {
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: frames,
  w: 200,
  h: 200,
  layers: [
    layer(drop(8, 26), [1, 0.95, 0.75], {
      p: still([100, 100, 0]),
      s: flicker([100, 100, 100], [92, 112, 100], [106, 94, 100]),
    }),
    layer(drop(16, 56), [0.98, 0.68, 0.25], {
      p: still([100, 104, 0]),
      s: flicker([100, 100, 100], [94, 108, 100], [104, 96, 100], [98, 104, 100]),
      r: flicker([0], [2], [-2]),
    }),
    layer(wick, [0.25, 0.2, 0.2], { p: still([100, 112, 0]) }),
    layer(wax, [0.93, 0.87, 0.76], { p: still([100, 116, 0]) }),
    layer(glow, [0.98, 0.78, 0.42], {
      p: still([100, 80, 0]),
      o: flicker([22], [30], [20], [27]),
    }),
  ],
};
