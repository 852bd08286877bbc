import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';
import type { BasketRecord } from '../basketRecords';
import { isNameTaken, LONGEST_NEW_NAME, typedName } from '../basketRules';
import { CREATE_BASKET } from '../basketWrites';
import { OutlinedField } from './OutlinedField';

/** A sheet that creates a basket and opens it. */
export function CreateBasket({ baskets }: { baskets: readonly BasketRecord[] }) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const { send, busy } = useWrite(CREATE_BASKET);
  const [name, setName] = useState('');
  const [fault, setFault] = useState('');
  // The sheet can still be used while it fades out.
  const [sent, setSent] = useState(false);
  const shut = sent || busy || fault === ALERT_MESSAGES.BASKET_EXISTS;

  const create = () => {
    if (shut) return;
    const basketName = name.trim();
    setName(basketName);
    if (!basketName) return setFault('Please enter a basket name');
    if (isNameTaken(basketName, baskets)) return setFault(ALERT_MESSAGES.BASKET_EXISTS);
    setSent(true);
    send(
      { basketName },
      {
        onDone: ({ data }) => {
          closePopUp();
          if (data?.basketId !== undefined) goTo(SCREEN_ID.BASKET, { basket: { ...data, basketName } });
        },
        onFailure: closePopUp,
      },
    );
  };
  return (
    <View style={styles.column}>
      <Text accessibilityRole="header" style={styles.title}>
        Create New Basket
      </Text>
      <OutlinedField
        autoFocus
        label="Basket Name"
        value={name}
        error={fault}
        maxLength={LONGEST_NEW_NAME}
        returnKeyType="done"
        onChangeText={(text) => {
          setFault('');
          setName(typedName(name, text, LONGEST_NEW_NAME));
        }}
        onSubmitEditing={create}
      />
      <Button label="CREATE BASKET" disabled={shut} onPress={create} />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  column: { width: '90%', alignSelf: 'center', gap: 12, paddingTop: 8, paddingBottom: 20 },
  title: { ...TYPE.heading, color: c.HEADER_TEXT },
}));
