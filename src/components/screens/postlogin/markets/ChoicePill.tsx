import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { TYPE } from '@/utils/fonts';

interface PillProps {
  /** For screen readers: what is chosen, such as "Expiry". */
  title: string;
  chosen: string;
}

/** Shows the chosen option and opens the list of options. */
export function Pill({ title, chosen, onPress }: PillProps & { onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable accessibilityLabel={`${title}, ${chosen}`} hitSlop={4} style={styles.pill} onPress={onPress}>
      <FittedText style={styles.text}>{chosen}</FittedText>
      <Icon name="DownArrow" size={16} color={styles.text.color} />
    </Touchable>
  );
}

interface ChoicePillProps extends PillProps {
  options: readonly string[];
  /** Also called for the chosen text. */
  onPick: (text: string) => void;
}

export function ChoicePill({ title, chosen, options, onPick }: ChoicePillProps) {
  const { pickOne } = useSheet();
  const open = () =>
    pickOne({ title, options: options.map((key) => ({ key, label: key })), chosen, repicks: true, onPick });
  return <Pill title={title} chosen={chosen} onPress={open} />;
}

const sheet = themedStyles((c) => ({
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 36,
    paddingLeft: 12,
    paddingRight: 8,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: c.KEY_BORDER,
  },
  text: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
}));
