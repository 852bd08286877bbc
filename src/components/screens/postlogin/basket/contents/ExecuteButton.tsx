import { Button } from '@/components/common/base/Button';
import { useIsCovered } from '@/components/common/screen/Overlay';
import { useShutAtFirst } from '@/components/common/screen/useShutAtFirst';

/**
 * One tap places every order, and nothing asks first. It stands where CLONE, a notice's OK, the item form's BUY or
 * the basket's own row stood a moment before, so a double tap on any of those must not reach it.
 */
export function ExecuteButton({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  const covered = useIsCovered();
  const shut = useShutAtFirst(disabled || covered);
  return <Button label="EXECUTE" disabled={disabled} shut={shut} onPress={onPress} />;
}
