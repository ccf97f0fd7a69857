/*
 * Shows sample action rows, buttons, avatars, icons, images and animations, with sparse and full
 * sets of props next to each other. The constants above the page feed it: `action` is shared by
 * many of the blocks, `download`, `note` and `share` fill the rows of circle buttons, and
 * `constant` and `heights` go into the `ball` animation. The page keeps no state of its own.
 */
import { ActionRowBlock } from '~/blocks/components/ActionRowBlock';
import { AvatarBlock } from '~/blocks/components/AvatarBlock';
import { AvatarRowBlock } from '~/blocks/components/AvatarRowBlock';
import { ButtonBlock } from '~/blocks/components/ButtonBlock';
import { CircleButtonRowBlock } from '~/blocks/components/CircleButtonRowBlock/CircleButtonRowBlock';
import { GivingBlock } from '~/blocks/components/GivingBlock';
import { IconBlock } from '~/blocks/components/IconBlock';
import { IconRowBlock } from '~/blocks/components/IconRowBlock';
import { ImageBlock } from '~/blocks/components/ImageBlock';
import { LottieBlock } from '~/blocks/components/LottieBlock';
import { ScreenContextProvider } from '~/kit/sizes/ScreenContext';
import { createImageUrl } from '~/kit/utilities/images';

const action = { handler: 'browser', contentUrl: 'https://church.example' };
/**
 * Unlike `note` and `share`, this button carries a `type` and media keys instead of an icon, a
 * title and an action. One row below uses it twice, as its first and last button.
 */
const download = { type: 'mediaDownload', downloadKey: 'sermon.mp3', playlistUrl: 'playlist.json' };
/**
 * `as const` keeps 'edit' as a literal type. Without it the icon would widen to `string`, which
 * doesn't fit a prop that takes a fixed set of names.
 */
const note = { icon: 'edit', title: 'Take a note', action } as const;
const share = { icon: 'share', title: 'Share', action } as const;

/**
 * Wraps a value as a Lottie property that doesn't move: `a: 0` marks it as not animated and `k`
 * holds the value itself. The position of the ball has `a: 1` instead, with a list of keyframes in
 * `k`.
 */
const constant = (value: unknown) => ({ a: 0, k: value });
/**
 * Vertical positions of the ball at frames 0, 30 and 60, which last two seconds at 30 frames per
 * second. Lottie measures y downwards, so 40 is the top of the bounce. The ball is 60 high, so it
 * spans 130 to 190 at rest and 10 to 70 at the top, inside the canvas of 200. Equal first and last
 * values let the end meet the start without a jump. The easing depends on the parity of the index:
 * the ball slows down on the way up and speeds up on the way down.
 */
const heights = [160, 40, 160];
/** An animation of a bouncing ball, in the format of Lottie. */
const ball = {
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: 60,
  w: 200,
  h: 200,
  assets: [],
  layers: [
    {
      ty: 4,
      ip: 0,
      op: 60,
      st: 0,
      ks: {
        o: constant(100),
        r: constant(0),
        a: constant([0, 0, 0]),
        s: constant([100, 100, 100]),
        p: {
          a: 1,
          k: heights.map((height, index) => ({
            t: index * 30,
            s: [100, height, 0],
            i: { x: 0.5, y: index % 2 ? 0.5 : 1 },
            o: { x: 0.5, y: index % 2 ? 0 : 0.5 },
          })),
        },
      },
      shapes: [
        { ty: 'el', p: constant([0, 0]), s: constant([60, 60]) },
        { ty: 'fl', c: constant([0.31, 0.39, 1, 1]), o: constant(100) },
      ],
    },
  ],
};

/**
 * Blocks without props, such as `<ActionRowBlock />` and `<AvatarBlock />`, show what is drawn
 * from defaults alone. In the mapped groups the alignment is also the key, and 'start' may recur
 * because keys need to be unique only within their own array. `ball as any` switches off the type
 * check of the animation, so a mistake in `ball` appears only at run time. Just the first of the
 * two animations sets `autoPlay`.
 */
export default function BlocksPage() {
  return (
    <ScreenContextProvider>
      <ImageBlock
        imageUrl={createImageUrl(2)}
        title="Walking on water"
        subtitle="What the disciples learned while they were waiting"
        imageRadius="medium"
        horizontalSpacing="large"
        topSpacing="large"
        bottomSpacing="large"
        action={action}
      />
      <ActionRowBlock title="Recent" action={action} />
      <ActionRowBlock
        title="Everything that the whole congregation has done this year"
        actionTitle="View all"
        enableChevron={false}
      />
      <ActionRowBlock />
      <CircleButtonRowBlock topSpacing="large" buttons={[note]} />
      <CircleButtonRowBlock buttons={[note, share]} />
      <CircleButtonRowBlock bottomSpacing="large" buttons={[download, note, share, download]} />
      <CircleButtonRowBlock horizontal={false} buttons={[note, share]} />
      <ButtonBlock title="Give now" secondary={false} topSpacing="large" action={action} />
      <ButtonBlock title="Watch live" icon="play" topSpacing="small" action={action} />
      {(['start', 'center', 'end'] as const).map(align => (
        <ButtonBlock key={align} width="content" align={align} title={align} topSpacing="small" />
      ))}
      <ButtonBlock title="In colour" color="#0197A7" textColor="#FFFFFF" topSpacing="small" />
      <GivingBlock action={action} />
      <AvatarBlock imageUrl={createImageUrl(20)} nickname="Grace Bennett" size={96} />
      <AvatarBlock nickname="Grace Bennett" flexAlign="flex-start" />
      <AvatarBlock />
      <AvatarRowBlock subtitle="Your account" action={action} />
      <IconRowBlock
        icon="prayer"
        iconColor="#0097A7"
        title="Prayer requests"
        subtitle="Pray for one another by sending and receiving prayer requests."
        enableChevron
        action={action}
      />
      <IconRowBlock icon="notes" title="Terms of use" isTitleSemiBold hasBottomBorder={false} />
      {(['', 'start', 'center', 'end'] as const).map(align => (
        <IconBlock key={align} icon="give" align={align} topSpacing="small" />
      ))}
      <ImageBlock imageUrl={createImageUrl(3)} topSpacing="large" />
      {(['start', 'center', 'end'] as const).map(align => (
        <ImageBlock
          key={align}
          imageUrl={createImageUrl(4)}
          align={align}
          width={100}
          height={100}
          imageRadius="circle"
          topSpacing="small"
        />
      ))}
      <LottieBlock lottieProps={{ source: ball as any, autoPlay: true }} height="20%" />
      <LottieBlock lottieProps={{ source: ball as any }} align="end" />
    </ScreenContextProvider>
  );
}
