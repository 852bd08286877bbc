import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TpinPanel } from '@/components/common/trading/edis/TpinPanel';
import { CONSTANT_VALUES } from '@/constants/values';
import type { EdisOffer } from '@/services/orders/edisCalls';
import { TYPE } from '@/utils/fonts';

interface EdisAuthenticationProps {
  offer: EdisOffer;
  /** Opens the depository's page, for all holdings or only for this sale. */
  onProceed: (allHoldings: boolean) => void;
}

const OPTIONS = [
  {
    key: 'approveAll',
    flag: 'isApproveAll',
    icon: 'Multiple_Holding',
    title: CONSTANT_VALUES.AUTHORIZE_ALLHOLDINGS,
    text: CONSTANT_VALUES.ALLHOLDINGS_DESCRIPTION,
  },
  {
    key: 'approveSingle',
    flag: 'isApproveSingle',
    icon: 'Single_Holding',
    title: CONSTANT_VALUES.AUTHORIZE_SINGLE_TRANSACTION,
    text: CONSTANT_VALUES.SINGLE_TRANSACTION_DESCRIPTION,
  },
] as const;

/** A sheet that asks whether to authorise all holdings or only this sale. */
export function EdisAuthentication({ offer, onProceed }: EdisAuthenticationProps) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const [chosen, setChosen] = useState(offer.optedApproval);
  const [atTpin, setAtTpin] = useState(false);
  const offered = OPTIONS.filter(({ flag }) => offer[flag] === 'true');
  const leave = () => onProceed(chosen === 'approveAll' && offer.isApproveAll === 'true');
  if (atTpin) return <TpinPanel onEnter={leave} />;

  const proceed = () => {
    if (offer.showTPIN === 'true') return setAtTpin(true);
    closePopUp();
    leave();
  };
  return (
    <View style={styles.column}>
      <Text accessibilityRole="header" style={styles.title}>
        {CONSTANT_VALUES.EDIS_POPUP_TITLE_TEXT}
      </Text>
      <Text style={styles.description}>
        {CONSTANT_VALUES.EDIS_DESCRIPTION}
        <Text style={styles.accent}> know more</Text>
      </Text>
      {offered.map(({ key, icon, title, text }) => (
        <Touchable
          key={key}
          accessibilityRole="radio"
          accessibilityState={{ checked: key === chosen }}
          style={[styles.card, key === chosen && styles.chosen]}
          onPress={() => setChosen(key)}
        >
          <Icon name={icon} size={28} color={styles.accent.color} />
          <View style={styles.words}>
            <Text style={styles.option}>{title}</Text>
            <Text style={styles.small}>{text}</Text>
          </View>
        </Touchable>
      ))}
      <Button
        label=" SELECT & PROCEED"
        disabled={offered.length === 0}
        style={styles.button}
        onPress={proceed}
      />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  column: { gap: 12, paddingHorizontal: 20 },
  title: { ...TYPE.heading, color: c.POPUP_TEXT },
  description: {
    ...TYPE.small,
    paddingBottom: 16,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
    color: c.SUB_TEXT,
  },
  accent: { color: c.INDICATOR },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    padding: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: c.PRODTYP_BORDER,
  },
  chosen: { borderColor: c.INDICATOR, backgroundColor: c.AVAILABLE_TXT_BG },
  words: { flex: 1, gap: 2 },
  option: { ...TYPE.item, color: c.POPUP_TEXT },
  small: { ...TYPE.caption, color: c.SUB_TEXT },
  button: { marginTop: 8 },
}));
