/*
 * Shows badges and list rows in their variations. Rows that can be pressed report to a single
 * piece of state, and the text under the settings shows which one was last, also for rows further
 * down the page. Small helpers build the badges and the pictures, so that the samples differ only
 * in the props they demonstrate.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ImageIndicator } from '~/kit/images/ImageIndicator';
import { IconBox } from '~/kit/rows/IconBox';
import { KitBadge, type KitBadgeProps } from '~/kit/rows/KitBadge';
import { KitListItem } from '~/kit/rows/KitListItem';
import { KitText } from '~/kit/text/KitText';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';

import { Specimen } from '../Specimen';

/**
 * "as const" keeps the literal types. As plain strings, these names would not fit props that
 * accept only certain colors, and the same goes for the sizes.
 */
const colors = ['default', 'blue', 'red', 'green', 'yellow', 'dark', 'white', 'live'] as const;
const sizes = ['xs', 's', 'm', 'l'] as const;

/**
 * The text serves as the key, so it must be unique within one row of badges. The callers ensure
 * this by using the name of the color or size as the text.
 */
const Badges = ({ badges }: { badges: KitBadgeProps[] }) => (
  <View style={styles.badges}>
    {badges.map(badge => (
      <KitBadge key={badge.text} {...badge} />
    ))}
  </View>
);

/**
 * The 80 x 45 given to the indicator must agree with the size in styles.picture; both are 16:9.
 */
const picture = (id: number) => (
  <ImageIndicator
    image={createImageUrl(id)}
    imageWidth={80}
    imageHeight={45}
    imageRadius={KitRadius.s}
    style={styles.picture}
  />
);

/**
 * The prayer group has two targets in one row: the row itself reports "group", and its action on
 * the right reports "options". That tells a maintainer whether a press on the action also reaches
 * the row, since the later report would replace the earlier one. The version row has no handler
 * and leaves the text as it is.
 */
export default function RowsPage() {
  const [pressed, setPressed] = useState('nothing');
  // Takes the name first and returns the handler, so press('messages') during rendering changes
  // nothing yet; the state is set when the returned function runs.
  const press = (what: string) => () => setPressed(what);
  return (
    <>
      <Specimen title="Badges">
        <Badges badges={colors.map(color => ({ color, text: color }))} />
        <Badges badges={sizes.map(size => ({ size, text: size, color: 'blue' }))} />
      </Specimen>
      <Specimen title="Settings">
        <View>
          <KitListItem title="notifications" onPress={press('notifications')} topBorder />
          <KitListItem title="Messages" count={3} onPress={press('messages')} />
          <KitListItem
            title="Prayer group"
            subtitle="Thursdays at 7 PM"
            ImageComponent={<IconBox name="prayer" />}
            onPress={press('group')}
            rightIcon=""
            rightActionIcon="action-h"
            rightActionLabel="Options of the prayer group"
            onRightActionPress={press('options')}
          />
          <KitListItem title="Version" rightElement={<KitText fontSize={14}>6.20.0</KitText>} />
        </View>
        <KitText>Pressed: {pressed}</KitText>
      </Specimen>
      <Specimen title="Sermons">
        <View>
          <KitListItem
            isTitleBold
            title="Walking on water"
            subtitle="What the disciples learned while they were waiting for the wind to calm down"
            subtitleLength={2}
            ImageComponent={picture(1)}
            innerPaddingVertical={KitSpacing.m}
            onPress={press('sermon')}
          />
          <KitListItem
            isTitleBold
            title="The harvest thanksgiving supper of the whole congregation"
            subtitle="Sunday, October 4"
            secondarySubtitle="Parish hall"
            BadgeComponent={<KitBadge text="new" color="green" />}
            ImageComponent={picture(2)}
            onPress={press('supper')}
          />
          <KitListItem
            stackImage
            title="Image above the texts"
            subtitle="For narrow windows"
            ImageComponent={picture(3)}
            rightIcon=""
            onPress={press('stacked')}
          />
        </View>
      </Specimen>
      <Specimen title="Bordered, shrinking when pressed">
        <KitListItem
          fullBorder
          fullBorderStyle={styles.card}
          scaleOnTouch
          disableHover
          setContentMargin
          title="Family Bennett"
          subtitle="4 children"
          onPress={press('family')}
        />
      </Specimen>
    </>
  );
}

/**
 * Badges wrap onto further lines in a narrow window, and the gap then applies between the lines
 * too.
 */
const styles = StyleSheet.create({
  badges: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: KitSpacing.s },
  picture: { width: 80, height: 45 },
  card: { borderRadius: KitRadius.l },
});
