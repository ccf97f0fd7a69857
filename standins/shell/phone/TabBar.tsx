/*
 * Builds the bar and its "More" menu from the lists of `getTabs`, with the same `Tab` for both. A
 * press opens the root, and the tab of the screens store then decides which button is marked as
 * current.
 */
import { useScreens } from '../native/screens';
import { getTabs, openTab } from '../native/tabs';
import { useUnreadMessages } from '../native/unread';
import { rootTable } from '../rootTable';
import { KitIcon } from './KitIcon';

/** The church's pages. "More" opens a menu with those that have no place in the bar. */
export function TabBar() {
  const more = getTabs('more');
  const developers = getTabs('developers');
  // For a tab from the menu, such as `Groups`, the "More" button is marked too, as the menu is
  // usually closed.
  const isInMore = [...more, ...developers].includes(useScreens().tab);
  return (
    <nav className="tab-bar" aria-label="Tabs">
      {getTabs('tabs').map(root => (
        <Tab key={root} root={root} />
      ))}
      <button popoverTarget="more" aria-current={isInMore ? 'page' : undefined}>
        <KitIcon name="action-h" />
        More
      </button>
      <div className="more" id="more" popover="auto">
        {more.map(root => (
          <Tab key={root} root={root} popoverTarget="more" />
        ))}
        <h2>For developers</h2>
        {developers.map(root => (
          <Tab key={root} root={root} popoverTarget="more" />
        ))}
      </div>
    </nav>
  );
}

/**
 * In the menu, `popoverTarget` makes the press close the menu as well; in the bar it is undefined.
 */
function Tab({ root, popoverTarget }: { root: string; popoverTarget?: string }) {
  const { tab } = useScreens();
  const unread = useUnreadMessages();
  // The root needs a row in the table, or this throws. `BlockPage` reads "Home", while `Bible` has
  // no name and shows its key.
  const { name = root, icon = 'circle-outline-messages' } = rootTable[root];
  return (
    <button
      popoverTarget={popoverTarget}
      aria-current={root === tab ? 'page' : undefined}
      onClick={() => openTab(root)}>
      <KitIcon name={icon} />
      {name}
      {root === 'Chat' && unread > 0 && <span className="badge">{unread}</span>}
    </button>
  );
}
