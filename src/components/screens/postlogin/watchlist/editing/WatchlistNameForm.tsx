import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { AnimatedTextInput } from '@/components/common/input/AnimatedTextInput';
import { FormError } from '@/components/common/input/FormError';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { NUMERIC_CONSTANTS } from '@/constants/validations';
import { goBack } from '@/services/navigation';
import { checkName, isNameText } from '@/services/watchlists/watchlistRules';
import { useAppSelector } from '@/store/rootStore';
import { TYPE } from '@/utils/fonts';

const FAULTS = {
  empty: 'Please enter the Watchlist Name',
  taken: 'Watchlist name already exist',
};

/** Asks for the name of a new watchlist. */
export function WatchlistNameForm({ onName }: { onName: (name: string) => void }) {
  const styles = useStyles(sheet);
  const groups = useAppSelector((state) => state.watchlistStore.lists);
  const [name, setName] = useState('');
  const [fault, setFault] = useState('');

  const change = (text: string) => {
    setFault('');
    if (isNameText(text)) setName(text);
  };
  const proceed = () => {
    const verdict = checkName(name, groups);
    setName(name.trim());
    if (verdict === 'free') onName(name.trim());
    else setFault(FAULTS[verdict]);
  };
  return (
    <>
      <NavigationHeader
        title="Create Watchlist"
        leave="close"
        onLeave={goBack}
        action={{ label: 'Add', onPress: proceed }}
      />
      <View style={styles.form}>
        <AnimatedTextInput
          accessibilityLabel="Enter Watchlist Name"
          placeholder="Enter Watchlist Name"
          maxLength={NUMERIC_CONSTANTS.MAX_WATCHLIST_LENGTH}
          autoCapitalize="characters"
          returnKeyType="done"
          errorFlag={fault !== ''}
          value={name}
          onChangeText={change}
          onSubmitEditing={proceed}
        />
        <Text style={styles.hint}>
          Please provide relevant name for your watchlist (e.g. My favourite watchlist etc)
        </Text>
        <FormError text={fault} />
      </View>
    </>
  );
}

const sheet = themedStyles((c) => ({
  form: { width: '90%', alignSelf: 'center', paddingTop: 24 },
  hint: { marginTop: 12, ...TYPE.small, color: c.SUB_TEXT },
}));
