import { KitSnackItem, type KitSnackItemProps } from './KitSnackItem';
import { SnackArea } from './SnackArea';

interface KitSnackRenderProps extends Omit<KitSnackItemProps, 'onHide' | 'root'> {
  visible?: boolean;
  /** Called with false once the message has gone. */
  setVisible(visible: boolean): void;
}

/** A screen's own message, at the lower edge of the screen or sheet in which it stands. */
export function KitSnackRender({ visible = false, setVisible, ...snack }: KitSnackRenderProps) {
  if (!visible) return null;
  return (
    <SnackArea>
      <KitSnackItem key={snack.message} {...snack} onHide={() => setVisible(false)} />
    </SnackArea>
  );
}
