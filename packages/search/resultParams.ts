import { hostPlatform } from '~/kit/host';
import type { ModuleCommand } from '~/kit/ModuleCommand';
import type { ListItem } from '~/kit/rows/ListItem';
import { formatOsis } from '~/kit/utilities/scripture';
import { capitalizeFirstLetter } from '~/kit/utilities/text';
import { pluralOf } from '~/service/buildUrl';
import { TAG_TYPES } from '~/service/SearchService';

/** The parameters of a result's page. In browsers they are its address, as in "/grace/topics/Rest". */
export interface ResultParams {
  /** The kind of result in the plural, such as "topics". */
  path: string;
  /** The id of a group, the short code of a media item, or the filter value of a tag. */
  id: string;
  /** The name of the result, unless its page finds it out. */
  title?: string;
  /** The keys of the apps to search, joined with ",". Default: the current app. */
  appFilterValue?: string;
  /** The invitation to a group. */
  invite_id?: string;
}

type TagType = (typeof TAG_TYPES)[keyof typeof TAG_TYPES];

/** The type of a tag by the kind of its address. Undefined for results that aren't tags. */
export const tagTypeOf = (path: string): TagType | undefined =>
  Object.values(TAG_TYPES).find(type => pluralOf(type) === path);

/** The address of a search result. In browsers, media items have their short code as id. */
export function resultParamsOf(item: ListItem, appFilterValue?: string): ResultParams {
  const path = pluralOf(item.type ?? '');
  const ownId = hostPlatform === 'web' ? (item.shortCode ?? item.id) : item.id;
  const id = (tagTypeOf(path) ? item.value : ownId) ?? '';
  return { path, id, title: item.title, appFilterValue };
}

/** A command of the shell that opens one result: a list item, or its kind and id. */
export interface ResultCommand extends ModuleCommand {
  data?: ListItem;
  /** The kind of result, such as "groups" or "group". */
  path?: string;
  id?: string;
  invite_id?: string;
  appFilterValue?: string;
}

export function resultParamsOfCommand(command: ResultCommand): ResultParams {
  const { data, path = '', id = '', appFilterValue, invite_id } = command;
  const result = data?.type ? resultParamsOf(data) : { path: pluralOf(path), id };
  return { ...result, id: result.id || id, appFilterValue, invite_id };
}

/** The title of a result's page. Empty for a group, whose page shows its name itself. */
export function getResultTitle({ path, id, title }: ResultParams) {
  const tagType = tagTypeOf(path);
  if (tagType === TAG_TYPES.SCRIPTURE) return formatOsis(id) || id;
  return path === 'groups' ? '' : capitalizeFirstLetter(tagType ? id : title);
}
