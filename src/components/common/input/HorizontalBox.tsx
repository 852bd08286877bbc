import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { TYPE } from '@/utils/fonts';

interface HorizontalBoxProps {
  /** Shown on the top border. */
  headerText?: string;
  style?: StyleProp<ViewStyle>;
  /** In one row, with space between them. */
  children: ReactNode;
}

export function HorizontalBox({ headerText, style, children }: HorizontalBoxProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.box, style]}>
      {headerText ? <Text style={styles.header}>{headerText}</Text> : null}
      {children}
    </View>
  );
}

interface PickerBoxProps extends Omit<HorizontalBoxProps, 'children'> {
  headerText: string;
  value: string;
  /** A second line. */
  detail?: string;
  disabled?: boolean;
  onPress: () => void;
}

/** A box that shows the chosen option and opens the list of options. */
export function PickerBox({ headerText, value, detail, disabled, style, onPress }: PickerBoxProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityLabel={value ? `${headerText}, ${value}` : headerText}
      disabled={disabled}
      style={style}
      onPress={onPress}
    >
      <HorizontalBox headerText={headerText}>
        <View style={styles.choice}>
          <FittedText style={styles.value}>{value}</FittedText>
          {detail ? <Text style={styles.detail}>{detail}</Text> : null}
        </View>
        <Icon name="DownArrow" size={20} color={styles.detail.color} />
      </HorizontalBox>
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 60,
    paddingVertical: 14,
    paddingLeft: 20,
    paddingRight: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.TOGGLE_BORDER,
  },
  header: {
    position: 'absolute',
    top: -10,
    left: 15,
    paddingHorizontal: 5,
    ...TYPE.smallStrong,
    color: c.SUB_TEXT,
    backgroundColor: c.BG_COLOR,
  },
  choice: { flex: 1, gap: 2 },
  value: { ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
}));
