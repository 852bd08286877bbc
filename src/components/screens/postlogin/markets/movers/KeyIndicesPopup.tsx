import { useCallback, useRef, useState } from 'react';
import { View, type ViewToken } from 'react-native';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { PickOneList } from '@/components/common/list/PickOneList';
import { useOwnScroll } from '@/components/common/motion/useOwnScroll';
import { SheetHead } from '@/components/common/sheet/SheetHead';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import type { IndexFilterGroup } from '@/utils/marketFilters';
import { ExchangeChoice, STOCK_EXCHANGES } from '../data/choices';
import type { EquityMoverPreference } from './moverChoices';

interface KeyIndicesPopupProps {
  choice: EquityMoverPreference;
  onConfirm: (choice: EquityMoverPreference) => void;
}

/** The indices of both exchanges in groups, with a sticky header. */
export function KeyIndicesPopup({ choice, onConfirm }: KeyIndicesPopupProps) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const ownScroll = useOwnScroll();
  const list = useRef<FlatListRef<IndexFilterGroup>>(null);
  const [exchange, setExchange] = useState(choice.optedExchange);
  const groups = exchange === 'NSE' ? choice.nseData : choice.bseData;
  const [title, setTitle] = useState(groups[0]?.title ?? '');
  const followTop = useCallback(
    ({ viewableItems: [top] }: { viewableItems: ViewToken<IndexFilterGroup>[] }) => {
      if (top) setTitle(top.item.title);
    },
    [],
  );

  return (
    <>
      <SheetHead style={styles.header}>
        <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <ExchangeChoice
          exchanges={STOCK_EXCHANGES}
          chosen={exchange}
          onChoose={(next) => {
            setExchange(next);
            const [first] = next === 'NSE' ? choice.nseData : choice.bseData;
            if (first) setTitle(first.title);
            list.current?.scrollToOffset({ offset: 0, ...ownScroll });
          }}
        />
      </SheetHead>
      <FlatList
        ref={list}
        data={groups}
        keyExtractor={(group) => group.title}
        onViewableItemsChanged={followTop}
        renderItem={({ item, index }) => (
          <View style={index > 0 && styles.nextGroup}>
            <PickOneList
              title={index > 0 ? item.title : undefined}
              options={item.indicesList.map((key) => ({ key, label: key }))}
              chosen={choice.optedfilter.toUpperCase()}
              repicks
              onPick={(optedfilter) => {
                onConfirm({ ...choice, optedExchange: exchange, optedfilter });
                closePopUp();
              }}
            />
          </View>
        )}
      />
    </>
  );
}

const sheet = themedStyles((c) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: '5%',
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  title: { flex: 1, ...TYPE.bodyStrong, color: c.POPUP_TEXT },
  nextGroup: { borderTopWidth: 4, borderColor: c.SEPERATOR_LINE },
}));
