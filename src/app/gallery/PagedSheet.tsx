import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { FlatList } from '@/components/common/base/FlatList';
import { useScreen } from '@/components/common/screen/useScreen';
import { SheetFooter } from '@/components/common/sheet/SheetFooter';
import { useSheet } from '@/components/common/sheet/useSheet';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { WebPage } from '@/components/common/web/WebPage';

const PAGE = 40;

export function PagedSheet() {
  const { showAlertBox } = useScreen();
  const { closePopUp } = useSheet();
  const [count, setCount] = useState(PAGE);
  const [terms, setTerms] = useState(false);
  const ask = () =>
    showAlertBox({
      title: 'Clear trades',
      text: "This can't be undone.",
      button: 'YES',
      onPress: closePopUp,
    });
  return (
    <>
      <FlatList
        data={Array.from({ length: count }, (_, index) => index + 1)}
        keyExtractor={String}
        onEndReached={() => setCount(count + PAGE)}
        renderItem={({ item }) => (
          <ValueGrid
            columns={2}
            style={styles.row}
            cells={[
              { label: 'Trade', value: `No. ${item}` },
              { label: 'Quantity', value: item * 5 },
            ]}
          />
        )}
      />
      <SheetFooter>
        <View style={[styles.row, styles.footer]}>
          <Button outlined label="Terms" onPress={() => setTerms(true)} />
          <Button label={`Clear ${count} trades`} style={styles.main} onPress={ask} />
        </View>
      </SheetFooter>
      <WebPage visibleWebPage={terms} webLink="/pages/terms" closeWebPage={() => setTerms(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { paddingVertical: 10, paddingHorizontal: 20 },
  footer: { flexDirection: 'row', gap: 12 },
  main: { flex: 1 },
});
