import type { ComponentType } from 'react';

import { Depth } from './previews/Depth';
import { KitAvatarPreview } from './previews/KitAvatarPreview';
import { KitBadgePreview } from './previews/KitBadgePreview';
import { KitBrandIconPreview } from './previews/KitBrandIconPreview';
import { KitButtonPreview } from './previews/KitButtonPreview';
import { KitContainedIconPreview } from './previews/KitContainedIconPreview';
import { KitEditableAvatarPreview } from './previews/KitEditableAvatarPreview';
import { KitFloatingButtonPreview } from './previews/KitFloatingButtonPreview';
import { KitIconPreview } from './previews/KitIconPreview';
import { KitImagePreview } from './previews/KitImagePreview';
import { KitInputPreview } from './previews/KitInputPreview';
import { KitLoaderPreview } from './previews/KitLoaderPreview';
import { KitModalPreview } from './previews/KitModalPreview';
import { KitPaginationPreview } from './previews/KitPaginationPreview';
import { KitScripturePreview } from './previews/KitScripturePreview';
import { KitSelectPreview } from './previews/KitSelectPreview';
import { KitSnackPreview } from './previews/KitSnackPreview';
import { KitTextPreview } from './previews/KitTextPreview';
import { KitTogglePreview } from './previews/KitTogglePreview';
import { KitVideoPreview } from './previews/KitVideoPreview';
import { MemberSectionPreview } from './previews/MemberSectionPreview';

/** The pages of the gallery by name, in the order of its list. */
export const previews: Record<string, ComponentType> = {
  Depth,
  KitAvatar: KitAvatarPreview,
  KitContainedIcon: KitContainedIconPreview,
  KitBadge: KitBadgePreview,
  KitBrandIcon: KitBrandIconPreview,
  KitButton: KitButtonPreview,
  KitEditableAvatar: KitEditableAvatarPreview,
  KitFloatingButton: KitFloatingButtonPreview,
  KitIcon: KitIconPreview,
  KitInput: KitInputPreview,
  KitImage: KitImagePreview,
  KitLoader: KitLoaderPreview,
  KitModal: KitModalPreview,
  KitPagination: KitPaginationPreview,
  KitScripture: KitScripturePreview,
  KitSelect: KitSelectPreview,
  KitSnack: KitSnackPreview,
  KitText: KitTextPreview,
  KitToggle: KitTogglePreview,
  KitVideo: KitVideoPreview,
  MemberSection: MemberSectionPreview,
};
