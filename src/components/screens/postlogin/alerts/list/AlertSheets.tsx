import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { GoneNote } from '@/components/common/list/GoneNote';
import { useRow } from '@/components/common/load/useRow';
import { DecisiveTouchable } from '@/components/common/screen/DecisiveTouchable';
import { ScrollBox } from '@/components/common/sheet/ScrollBox';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CONSTANT_VALUES } from '@/constants/values';
import { isOpenTo } from '@/services/api/KnownRows';
import type { AlertRecord } from '@/utils/alerts';
import { TYPE, WEIGHT } from '@/utils/fonts';
import { subjectOfAlert } from '../alertSymbol';
import { ALERTS } from '../knownAlerts';
import { lastActionText, ruleText } from './alertList';
import { StatusBadge } from './StatusBadge';

export type AlertAction = 'enable' | 'disable' | 'edit' | 'delete';

interface AlertActionsProps {
  alert: AlertRecord;
  /** Called with the newest copy of the alert. */
  onChoose: (action: AlertAction, alert: AlertRecord) => void;
}

/** The details of an alert, and its actions. */
export function AlertActions({ alert: opened, onChoose }: AlertActionsProps) {
  const { row: alert, state } = useRow(ALERTS, opened);
  const styles = useStyles(sheet);
  const { name, description, sym } = subjectOfAlert(alert);
  const enabled = opened.enable !== 'false';
  const isOpen = (action: AlertAction) =>
    isOpenTo(action === 'enable' || action === 'edit' ? 'figures' : 'nothing', state) &&
    // "Enable" and "Disable" are at the same place, so a double tap must not undo itself.
    (action === 'edit' || action === 'delete' || alert.enable === opened.enable);
  const button = (
    label: string,
    action: AlertAction,
    { color }: { color: string },
    open = isOpen(action),
  ) => (
    <Touchable
      disabled={!open}
      style={[styles.outlined, { borderColor: color }, !open && styles.shut]}
      onPress={() => onChoose(action, alert)}
    >
      <Text style={[TYPE.smallStrong, { color }]}>{label}</Text>
    </Touchable>
  );
  return (
    <View style={styles.content}>
      <View style={styles.row}>
        <View style={styles.names}>
          <Text accessibilityRole="header" style={styles.title}>
            {name} <Text style={styles.detail}>{sym.exc}</Text>
          </Text>
          <Text style={styles.detail}>{description}</Text>
        </View>
        <StatusBadge enabled={enabled} />
      </View>
      <View style={styles.row}>
        {enabled
          ? button(CONSTANT_VALUES.DISABE2, 'disable', styles.red)
          : button(CONSTANT_VALUES.ENABLE2, 'enable', styles.green)}
        {button(CONSTANT_VALUES.EDIT, 'edit', styles.blue)}
      </View>
      <View style={styles.details}>
        <Text style={styles.text}>{ruleText(alert)}</Text>
        <Text style={styles.detail}>{lastActionText(alert, 'createdAt')}</Text>
        {alert.alertName ? (
          <ScrollBox style={styles.note}>
            <Text style={styles.detail}>Note: {alert.alertName}</Text>
          </ScrollBox>
        ) : null}
      </View>
      <GoneNote isGone={state === 'gone'} />
      <Touchable
        disabled={!isOpen('delete')}
        style={[styles.row, styles.delete, !isOpen('delete') && styles.shut]}
        onPress={() => onChoose('delete', alert)}
      >
        <Picture name="DeleteIcon" size={20} />
        <Text style={[TYPE.smallStrong, styles.red]}>{CONSTANT_VALUES.DELETE_BOLD}</Text>
      </Touchable>
    </View>
  );
}

export function DeleteQuestion({ name, onDelete }: { name: string; onDelete: () => void }) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  return (
    <View style={styles.content}>
      <View style={styles.row}>
        <Picture name="DeleteIcon" />
        <Text accessibilityRole="header" style={styles.title}>
          {CONSTANT_VALUES.ALERT_DELETE}
        </Text>
      </View>
      <Text style={styles.text}>
        {CONSTANT_VALUES.ALERT_DELETE2} <Text style={[WEIGHT.medium, styles.blue]}>{name}</Text>{' '}
        {CONSTANT_VALUES.ALERT_QUS.replace(' ', '\u00a0')}
      </Text>
      <View style={[styles.row, styles.answers]}>
        <Touchable style={styles.answer} onPress={closePopUp}>
          <Text style={[styles.text, WEIGHT.medium]}>{CONSTANT_VALUES.ALERT_CANCEL}</Text>
        </Touchable>
        <DecisiveTouchable style={styles.answer} onPress={onDelete}>
          <Text style={[TYPE.bodyStrong, styles.red]}>{CONSTANT_VALUES.DELETE}</Text>
        </DecisiveTouchable>
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  content: { gap: 16, paddingHorizontal: '5%', paddingVertical: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1, gap: 4 },
  title: { ...TYPE.heading, color: c.POPUP_TEXT },
  text: { ...TYPE.body, color: c.POPUP_TEXT },
  detail: { ...TYPE.caption, color: c.ALERT_TEXT },
  outlined: {
    flex: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 10,
  },
  shut: { opacity: 0.5 },
  details: {
    gap: 6,
    paddingVertical: 16,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  note: { maxHeight: 50 },
  // At the left, so that a double tap doesn't also press "Delete" in the confirmation.
  delete: { alignSelf: 'flex-start', height: 44, marginTop: -8, paddingRight: 24 },
  answers: { justifyContent: 'flex-end' },
  answer: { height: 44, justifyContent: 'center', paddingHorizontal: 12 },
  red: { color: c.RED_TEXT },
  green: { color: c.GREEN_TXT },
  blue: { color: c.TAB_INDICATOR },
}));
