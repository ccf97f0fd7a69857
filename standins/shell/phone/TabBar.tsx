import { useScreens } from '../native/screens';
import { openTab, tabNames } from '../native/tabs';
import { useUnreadMessages } from '../native/unread';
import { Icon } from './Icon';

/** If there are more tabs, the last place opens a menu with the others. */
const placesInBar = 5;

export function TabBar() {
  const names = tabNames();
  const [inBar, behindMore] =
    names.length <= placesInBar
      ? [names, []]
      : [names.slice(0, placesInBar - 1), names.slice(placesInBar - 1)];
  const { tab } = useScreens();

  return (
    <nav className="tab-bar" aria-label="Tabs">
      {inBar.map(name => (
        <Tab key={name} name={name} />
      ))}
      {behindMore.length > 0 && (
        <button popoverTarget="more" aria-current={behindMore.includes(tab) ? 'page' : undefined}>
          <span className="tab-icon">
            <Icon name="more" />
          </span>
          More
        </button>
      )}
      <div className="more" id="more" popover="auto">
        {behindMore.map(name => (
          <Tab key={name} name={name} popoverTarget="more" />
        ))}
      </div>
    </nav>
  );
}

function Tab({ name, popoverTarget }: { name: string; popoverTarget?: string }) {
  const { tab } = useScreens();
  const unread = useUnreadMessages();
  return (
    <button
      popoverTarget={popoverTarget}
      aria-current={name === tab ? 'page' : undefined}
      onClick={() => openTab(name)}>
      <span className="tab-icon" aria-hidden="true">
        {name[0]}
      </span>
      {name}
      {name === 'Chat' && unread > 0 && <span className="badge">{unread}</span>}
    </button>
  );
}
