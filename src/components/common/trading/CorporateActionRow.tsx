import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Tag } from '@/components/common/values/Tag';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { goTo } from '@/services/navigation';
import { openQuote } from '@/services/openQuote';
import type { CorporateActionRecord } from '@/utils/corporateActions';
import { TYPE } from '@/utils/fonts';
import type { SymbolRecord } from '@/utils/symbols';

interface CorporateActionRowProps {
  record: CorporateActionRecord;
  /** In the list of one company, whose records don't name it. */
  company?: SymbolRecord;
}

/** "05 Mar 2024", without the time that follows it. */
const DAY_LENGTH = 11;
const REACH = { top: 10, bottom: 10, right: 10 };

/** The company's name opens its quote, and "more" the whole announcement. */
export function CorporateActionRow({ record, company }: CorporateActionRowProps) {
  const styles = useStyles(sheet);
  const { action, companyName, symObj, type } = record;
  const isAnnouncement = record.isSingleDate === CONSTANT_VALUES.TRUE;
  const openDetails = () => goTo(SCREEN_ID.COMPANY_DETAILS, { details: record, symbol: company ?? symObj });
  return (
    <View style={styles.row}>
      <View style={styles.main}>
        {action ? <Text style={styles.caption}>{String(action).toUpperCase()}</Text> : null}
        {companyName && !company ? (
          <Touchable disabled={!symObj} hitSlop={REACH} onPress={() => symObj && openQuote(symObj)}>
            <Text style={styles.name}>{companyName}</Text>
          </Touchable>
        ) : null}
        {isAnnouncement && (
          <>
            <Text style={styles.caption}>{String(record.announceDate ?? '').slice(0, DAY_LENGTH)}</Text>
            <Text numberOfLines={2} style={styles.description}>
              {record.detailDesc}
            </Text>
          </>
        )}
        <View style={styles.last}>
          {isAnnouncement ? (
            <Touchable hitSlop={REACH} onPress={openDetails}>
              <Text style={styles.more}>more</Text>
            </Touchable>
          ) : (
            <Text style={styles.description}>{record.shortDesc}</Text>
          )}
          {type ? <Tag text={type} /> : null}
        </View>
      </View>
      {!isAnnouncement && (
        <View style={styles.exDate}>
          <Text style={styles.caption}>Ex-Date</Text>
          <Text style={styles.date}>{record.exDate}</Text>
        </View>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: '5%', paddingVertical: 14 },
  main: { flex: 1, alignItems: 'flex-start', gap: 4 },
  caption: { ...TYPE.caption, color: c.SUB_TEXT },
  name: { ...TYPE.item, color: c.HEADER_TEXT },
  description: { flexShrink: 1, ...TYPE.small, color: c.DEVICEAUTH_DESCTXT },
  last: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 10 },
  more: { ...TYPE.smallStrong, color: c.VIEW_MORE },
  exDate: { alignItems: 'flex-end', gap: 4 },
  date: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
}));
