import { PixelRatio } from 'react-native';

import { ImageServiceType } from '~/kit/constants';
import { dispatch } from '~/kit/dispatch';
import type { IconName } from '~/kit/icons/KitIconTable';
import type { ShellAction } from '~/kit/ShellAction';
import { parseImageUrl } from '~/kit/utilities/images';

/** One event, as the feeds service sends it for the event's page. */
export interface EventDetailFeed {
  title?: string;
  subtitle?: string;
  /** HTML if it begins with `<p>`, otherwise plain text. */
  body?: string;
  images?: EventFeedImage[];
  /** Only the first one is shown. */
  events?: EventSchedule[];
  location?: EventFeedLocation;
  /** The registration, ways to get in touch, and other links. */
  itemGroups?: { items?: EventItem[] }[];
  actionSheet?: { items?: { actions?: ShellAction[] }[] };
}

export interface EventSchedule {
  startDate?: string;
  endDate?: string;
  allDay?: boolean;
  timezone?: string;
  /** Older events have the time zone here. */
  timeZone?: string;
  /** The most people who can register in all. */
  overall_limit?: number | null;
  registration_field_details?: EventTicketType[];
}

export interface EventTicketType {
  /** How many are taken. */
  count?: number | null;
  limit?: number | null;
  deleted?: boolean;
  hidden?: boolean;
}

export interface EventItem {
  title?: string;
  subtitle?: string;
  /** Only the first one counts. */
  actions?: ShellAction[];
}

interface EventFeedImage {
  url?: string;
  width?: number;
  /** Whether `url` is a template for any size. */
  templated?: boolean;
  aspectRatio?: number;
}

export interface EventFeedLocation {
  /** The lines of the address. */
  address?: string[];
  latitude?: number | string;
  longitude?: number | string;
}

export interface LinkButton {
  icon?: IconName;
  title: string;
  onPress(): void;
}

export const getEventItems = (event?: EventDetailFeed) =>
  event?.itemGroups?.flatMap(({ items }) => items ?? []) ?? [];

export const findItemByTitle = (items: EventItem[], title: string) =>
  items.find(item => item.title === title);

export const findItemByTitleContains = (items: EventItem[], text: string) =>
  text ? items.find(({ title }) => title?.toLowerCase().includes(text.toLowerCase())) : undefined;

/** The way to register, such as "Register now" or "Registration form". */
export function getEventRegisterItem(event?: EventDetailFeed) {
  const items = getEventItems(event);
  return (
    findItemByTitleContains(items, 'register') ?? findItemByTitleContains(items, 'registration')
  );
}

export function getContactItemsFromEvent(event?: EventDetailFeed) {
  const items = getEventItems(event);
  return ['Email', 'Phone'].flatMap(title => findItemByTitle(items, title) ?? []);
}

const opensBrowser = ({ handler, style }: ShellAction) =>
  handler === 'externalBrowser' || (handler === 'browser' && style === 'external');

export const getExternalBrowserItems = (event?: EventDetailFeed) =>
  getEventItems(event).filter(({ actions }) => actions?.[0] && opensBrowser(actions[0]));

export const getEventActionSheetActions = (event?: EventDetailFeed) =>
  event?.actionSheet?.items?.flatMap(({ actions }) => actions ?? []) ?? [];

export function getEventShareAction(event?: EventDetailFeed): ShellAction | undefined {
  const share = getEventActionSheetActions(event).find(({ handler }) => handler === 'defaultShare');
  return share && { handler: 'share', shareUrl: share.url, shareBody: event?.title };
}

export const getLocationAddressAsString = (location?: EventFeedLocation) =>
  location?.address?.filter(Boolean).join(', ');

export const getEventSchedule = (event?: EventDetailFeed) => event?.events?.[0];

export const getEventScheduleTimezone = (schedule?: EventSchedule) =>
  schedule?.timezone || schedule?.timeZone;

export function getTicketTypeSpotsRemaining({ count, limit, deleted, hidden }: EventTicketType) {
  if (deleted || hidden) return 0;
  return Math.max(0, (limit ?? Infinity) - (count ?? 0));
}

const sumOf = (numbers: number[]) => numbers.reduce((sum, number) => sum + number, 0);

/** How many people can still register. `Infinity` without a limit, and 0 or less when it is full. */
export function getSpotsRemaining(schedule?: EventSchedule) {
  const ticketTypes = schedule?.registration_field_details;
  if (!ticketTypes?.length) return Infinity;
  const taken = sumOf(ticketTypes.map(({ count }) => count ?? 0));
  const overall = (schedule?.overall_limit ?? Infinity) - taken;
  return Math.min(overall, sumOf(ticketTypes.map(getTicketTypeSpotsRemaining)));
}

/** The registration, unless it is full, and links to other pages. */
export function getLinkButtons(event?: EventDetailFeed): LinkButton[] {
  const registration = getEventRegisterItem(event);
  const isOpen = getSpotsRemaining(getEventSchedule(event)) > 0;
  const links = getExternalBrowserItems(event).filter(item => item !== registration);
  return [isOpen ? registration : undefined, ...links].flatMap(item => {
    const { title, actions } = item ?? {};
    const action = actions?.[0];
    if (!title || !action) return [];
    const icon = item === registration ? ('event' as const) : undefined;
    return { icon, title, onPress: () => void dispatch(action) };
  });
}

/** The smallest picture that is wide enough, or else the widest. `width` is in points. */
function findImageByWidth(images: EventFeedImage[], width: number) {
  const sorted = [...images].sort((a, b) => (a.width ?? 0) - (b.width ?? 0));
  const pixels = Math.round(width * PixelRatio.get());
  return sorted.find(image => (image.width ?? 0) > pixels) ?? sorted.at(-1);
}

export const headerAspectRatio = 1.778;

/** The picture above the event's title, for `KitImage`. */
export function getImagePropsFromEvent(
  event: EventDetailFeed,
  width: number,
  aspectRatio = headerAspectRatio,
) {
  const images = event.images ?? [];
  const image = images.find(({ templated }) => templated) ?? findImageByWidth(images, width);
  if (!image?.url) return undefined;
  const height = Math.round(width / aspectRatio);
  const uri =
    image.templated && image.aspectRatio
      ? parseImageUrl(image.url, width, height, ImageServiceType.ImageJpeg)
      : image.url;
  return { uri, width, height };
}
