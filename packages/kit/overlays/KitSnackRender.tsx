import { KitSnackItem, type KitSnackItemProps } from './KitSnackItem';
import { SnackArea } from './SnackArea';

interface KitSnackRenderProps extends Omit<KitSnackItemProps, 'onHide' | 'root'> {
  visible?: boolean;
  /** Called with false after the message has hidden. */
  setVisible(visible: boolean): void;
}

/** A message at the bottom of the screen or sheet that renders it. */
export function KitSnackRender({ visible = false, setVisible, ...snack }: KitSnackRenderProps) {
  if (!visible) return null;
  return (
    <SnackArea>
      <KitSnackItem key={snack.message} {...snack} onHide={() => setVisible(false)} />
    </SnackArea>
  );
}
