import { useTheme } from '@/components/common/theme/ThemeContext';
import { Tag } from '@/components/common/values/Tag';
import { CONSTANT_VALUES } from '@/constants/values';

export function StatusBadge({ enabled }: { enabled: boolean }) {
  const c = useTheme().colorPalette;
  if (enabled) return <Tag text={CONSTANT_VALUES.ENABLE} color={c.GREEN_TXT} fill={c.GREEN_BG} />;
  return <Tag text={CONSTANT_VALUES.DISABLE} color={c.TEXT_ERROR} fill={c.RED_BG} />;
}
