/*
 * Lists what can be set for the group of a channel, as rows that each open a screen. The outer
 * component loads the group by the full channel url, while the rows get the short one, which goes
 * into the navigation as channelId.
 */
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { getShortChannelUrl } from '~/chatCore/channelText';
import type { Group } from '~/groups/groupRecords';
import { useGroup } from '~/groups/useGroup';
import { useGroupLocation } from '~/groups/useGroupLocation';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitListItem, LoadStatus } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';
import { constructGroupSchedule } from '~/listItems/groupSchedule';

import { chatConstants } from '../../chatConstants';
import { useChatNavigation } from '../../navigation/useChatNavigation';

const c = chatConstants;

/** What a group has besides its channel: a meeting place, a schedule, and its settings. */
export function GroupRows({ channelUrl }: { channelUrl: string }) {
  const group = useGroup({ channelId: channelUrl });
  if (group.data) return <Rows group={group.data} channelId={getShortChannelUrl(channelUrl)} />;
  // A channel may have no group: then the load is ready without data and the rows are left out.
  return group.status === 'ready' ? null : <LoadStatus load={group} />;
}

function Rows({ group, channelId }: { group: Group; channelId: string }) {
  const { t } = useTranslation('messaging');
  const chat = useChatNavigation();
  const location = useGroupLocation(group).data;
  const { enrollment_type, frequency, day_of_week } = group;

  // Of the texts, the first is the title and the second the subtitle. The subtitle of the location
  // is joined from the parts that exist: a title "Hall" without a subtitle gives "Hall" with no
  // dot, and no location gives an empty string. A frequency or a day is enough for the schedule to
  // count as set.
  const rows: [screen: Parameters<typeof chat.open>[0], icon: IconName, ...texts: string[]][] = [
    [
      c.ADD_MEETING_LOCATION,
      'not-filled-location',
      t('buttonTitleAddMeetingLocation'),
      [location?.title, location?.subtitle].filter(Boolean).join(' • '),
    ],
    [
      c.ADD_MEETING_SCHEDULE,
      'calendar',
      t(frequency || day_of_week ? 'meetingSchedule' : 'buttonTitleAddMeetingSchedule'),
      constructGroupSchedule(group),
    ],
    [
      c.VISIBILITY_AND_ENROLLMENT_SCREEN,
      group.public ? 'publish' : 'eye-slash',
      t('buttonTitleVisibilityAndEnrollment'),
      `${t(group.public ? 'public' : 'private')} • ${t(enrollment_type)}`,
    ],
  ];
  // The screen is the key, so two rows can't open the same one. Only index 0 asks for a top
  // border.
  return (
    <View>
      {rows.map(([screen, icon, title, subtitle], index) => (
        <KitListItem
          key={screen}
          topBorder={!index}
          title={title}
          subtitle={subtitle}
          ImageComponent={<KitIcon name={icon} size={20} color={KitColors.N600} />}
          onPress={() => chat.open(screen, { channelId })}
        />
      ))}
    </View>
  );
}
