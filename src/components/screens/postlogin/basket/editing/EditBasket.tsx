import { useCallback, useRef, useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { TextInput, type TextInputRef } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { closeByItself } from '@/components/common/base/tapGuard';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { Icon } from '@/components/common/icons';
import { FormFooter } from '@/components/common/keyboard/Form';
import { DragList } from '@/components/common/list/DragList';
import { useWhileFocused } from '@/components/common/screen/focus';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { YesNo, type YesNoProps } from '@/components/common/sheet/YesNo';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { dismissKeyboard } from '@/platform/keyboard';
import { goBack, goTo, useParams } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';
import { fullName } from '@/utils/symbols';
import type { BasketSymbol, FilledBasket } from '../basketRecords';
import { LONGEST_EDITED_NAME, typedName } from '../basketRules';
import { DELETE_BASKET } from '../basketWrites';
import { EmptyBasket } from '../EmptyBasket';
import { EditedItem } from './EditedItem';
import { useBasketSaving } from './useBasketSaving';

/** Equal items are told apart by their original position. */
interface Row {
  key: string;
  item: BasketSymbol;
}

const TIME_TO_READ = 1500;

const showBaskets = () => goTo(SCREEN_ID.ORDERS_BASE, { page: SCREEN_ID.BASKET_ORDER });

/** Renames a basket, and reorders or removes its items, once "Save" is pressed. Or deletes it at once. */
function EditBasket({ basket }: { basket: FilledBasket }) {
  const styles = useStyles(sheet);
  const { showToastMessage } = useScreen();
  const { openPopUp } = useSheet();
  const { saved, save } = useBasketSaving(basket);
  const deletion = useWrite(DELETE_BASKET);
  const [name, setName] = useState(basket.basketName);
  const [rows, setRows] = useState(() => basket.symbols.map((item, at): Row => ({ key: String(at), item })));
  const nameField = useRef<TextInputRef>(null);

  const [ended, setEnded] = useState<'saved' | 'deleted'>();
  const leave = ended === 'deleted' ? showBaskets : goBack;
  // Blocks leaving while saving: otherwise the client could leave after the items are saved, but before the basket is
  // renamed.
  const saving = useRef(false);
  useBackKey(() => saving.current || leave());
  useWhileFocused(
    useCallback(() => {
      const timer = ended && setTimeout(() => closeByItself(leave), TIME_TO_READ);
      return () => clearTimeout(timer);
    }, [ended, leave]),
  );

  const finish = async () => {
    if (saving.current) return;
    dismissKeyboard();
    saving.current = true;
    const end = await save(
      name,
      rows.map(({ item }) => item),
    );
    saving.current = false;
    if (end === 'unchanged') goBack();
    if (end !== 'saved') return;
    showToastMessage(ALERT_MESSAGES.BASKET_MODIFIED);
    setEnded('saved');
  };
  const confirm = (about: Pick<YesNoProps, 'title' | 'decisive'>, what: string, action: () => void) => {
    dismissKeyboard();
    const text = `Are you sure, you want to Delete the ${what}?`;
    const onYes = (): void => question.closeThen(action);
    const question = openPopUp(YesNo, { ...about, question: text, onYes }, { label: 'Question' });
  };
  const remove = (row: Row) => {
    const { dispName, exch } = row.item.symObj;
    const title = (
      <Text>
        {dispName} <Text style={styles.exchange}>{exch}</Text>
      </Text>
    );
    confirm({ title }, 'symbol from the basket', () => {
      setRows((shown) => shown.filter((other) => other !== row));
      showToastMessage(ALERT_MESSAGES.BASKET_SYMBOL_DELETE_MSG);
    });
  };
  const deleteBasket = () =>
    confirm({ title: saved.basketName, decisive: true }, 'basket', () =>
      deletion.send(
        { basketIdList: [basket.basketId] },
        { onDone: () => setEnded('deleted'), onFailure: ({ kind }) => kind === 'unknown' && showBaskets() },
      ),
    );

  return (
    <>
      <NavigationHeader title="Edit Basket" onLeave={leave}>
        <Button label="Save" disabled={ended !== undefined} style={styles.save} onPress={finish} />
      </NavigationHeader>
      <View style={[styles.body, ended && styles.untouchable]}>
        <View style={styles.nameBox}>
          <TextInput
            ref={nameField}
            accessibilityLabel="Basket Name"
            autoCorrect={false}
            returnKeyType="done"
            style={styles.name}
            value={name}
            onChangeText={(text) => setName(typedName(name, text, LONGEST_EDITED_NAME))}
          />
          <Touchable
            accessibilityLabel="Rename"
            style={styles.pencil}
            onPress={() => nameField.current?.focus()}
          >
            <Icon name="Edit" size={20} color={styles.icon.color} />
          </Touchable>
        </View>
        {rows.length > 0 ? (
          <DragList
            rows={rows}
            keyOf={({ key }) => key}
            nameOf={({ item }) => fullName(item.symObj)}
            renderRow={({ item }) => <EditedItem item={item} />}
            onReorder={setRows}
            onRemove={remove}
          />
        ) : (
          <EmptyBasket onPress={() => goTo(SCREEN_ID.BASKET_STOCKS_SEARCH, { basket: saved })} />
        )}
        <FormFooter>
          <Button
            outlined
            tone="sell"
            icon="Trash"
            label="DELETE BASKET"
            style={styles.delete}
            onPress={deleteBasket}
          />
        </FormFooter>
      </View>
    </>
  );
}

function EditBasketRoute() {
  const { basket } = useParams<typeof SCREEN_ID.BASKET_EDIT>();
  return <EditBasket basket={basket} />;
}

export const EditBasketScreen = screen(EditBasketRoute);

const sheet = themedStyles((c) => ({
  save: { minHeight: 44, paddingHorizontal: 16, borderRadius: 10 },
  exchange: { ...TYPE.caption, color: c.SUB_TEXT },
  body: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  nameBox: {
    flexDirection: 'row',
    marginVertical: 16,
    marginHorizontal: '5%',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.PRODTYP_BORDER,
  },
  name: { ...TYPE.field, flex: 1, minWidth: 0, height: 48, paddingLeft: 14, color: c.HEADER_TEXT },
  pencil: { width: 48, alignItems: 'center', justifyContent: 'center' },
  icon: { color: c.SUB_TEXT },
  delete: { marginVertical: 12, marginHorizontal: '5%', borderWidth: 0 },
}));
