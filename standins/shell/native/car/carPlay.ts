/*
 * Keeps the stack of templates for a simulated car. The app changes the stack through carPlayKit,
 * while the driver's presses on carPlay go back to the app as events. Both work on the same store,
 * and getScreen reduces the top template to what the car draws.
 */
import { DeviceEventEmitter } from 'react-native';

import type {
  CarListTemplate,
  CarPlayEvents,
  CarPlayKit,
  CarTemplate,
} from '~/cars/carPlay/CarPlayKit';

import { createStore } from '../../store';
import { notifyWorkbench } from '../workbench';
import { type CarControls, emptyScreen } from './screen';

/** A car with CarPlay. It draws the templates that the root "CarPlay" sends. */

const store = createStore({ isConnected: false, stack: [] as CarTemplate[], tab: 0 });
store.subscribe(notifyWorkbench);

/**
 * Ties the payload's type to the name of the event.
 */
const emit = <Name extends keyof CarPlayEvents>(name: Name, event: CarPlayEvents[Name]) =>
  DeviceEventEmitter.emit(name, event);

const top = () => store.get().stack.at(-1);

/**
 * Changes the list wherever it is in the stack, also inside a tab bar, so a covered list is up to
 * date when the driver returns to it. An unknown id changes nothing.
 */
function changeList(id: string, change: (list: CarListTemplate) => CarListTemplate) {
  const changeTemplate = <Template extends CarTemplate>(template: Template): Template => {
    if (template.type === 'tabBar') {
      return { ...template, templates: template.templates.map(changeTemplate) };
    }
    const isIt = template.type === 'list' && template.id === id;
    return isIt ? ({ ...template, ...change(template) } as Template) : template;
  };
  store.set({ stack: store.get().stack.map(changeTemplate) });
}

export const carPlayKit: CarPlayKit = {
  getConnectionState: callback => callback(store.get().isConnected),
  setRootTemplate: template => store.set({ stack: [template], tab: 0 }),
  pushTemplate: template => store.set({ stack: [...store.get().stack, template] }),
  popTemplate: () => store.set({ stack: store.get().stack.slice(0, -1) }),
  // Answers with an empty string while the stack is empty.
  getTopTemplateId: callback => callback(top()?.id ?? ''),
  updateList: (id, changes) => changeList(id, list => ({ ...list, ...changes })),
  // An index outside the list leaves its items as they are.
  updateListItem: (id, index, changes) =>
    changeList(id, list => ({
      ...list,
      items: list.items.map((item, place) => (place === index ? { ...item, ...changes } : item)),
    })),
  getListItemImageSize: callback => callback(56),
};

/**
 * With a tab bar on top, this is the template of the chosen tab; otherwise the top template
 * itself.
 */
function shownList() {
  const template = top();
  return template?.type === 'tabBar' ? template.templates[store.get().tab] : template;
}

function connect(isConnected: boolean) {
  // The stack is emptied before the event, because listeners run synchronously and may already set
  // a root template, which would be lost if the order were reversed.
  store.set({ isConnected, stack: [] });
  emit('CarPlayConnectionChanged', { isConnected });
}

export const carPlay: CarControls = {
  plugIn: () => connect(true),
  unplug: () => connect(false),

  getScreen() {
    const { stack, tab } = store.get();
    const root = top();
    const list = shownList();
    const screen = { ...emptyScreen, canGoBack: stack.length > 1, tab };
    if (!list) return screen;
    // Any template other than a list is drawn as the player.
    if (list.type !== 'list') return { ...screen, isNowPlaying: true };
    return {
      ...screen,
      title: list.title,
      tabs: root?.type === 'tabBar' ? root.templates.map(({ tabTitle = '' }) => tabTitle) : [],
      emptyTitle: list.emptyViewTitle,
      emptyText: list.emptyViewSubtitle,
      items: list.items.map(item => ({
        title: item.text,
        subtitle: item.detailText,
        image: item.image?.includes('/') ? item.image : undefined,
        hasChildren: item.showsDisclosureIndicator,
        isPlaying: item.isPlaying,
        progress: item.playbackProgress,
      })),
    };
  },

  press(index) {
    const list = shownList();
    if (list) emit('CarPlayItemSelected', { templateId: list.id, index });
  },

  back() {
    // Read before the pop, since the event must name the template that has gone.
    const closed = top();
    carPlayKit.popTemplate();
    if (closed) emit('CarPlayTemplateClosed', { templateId: closed.id });
  },

  openTab: tab => store.set({ tab }),
};
