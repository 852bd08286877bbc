import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { DataScreen } from '@/components/common/header/DataScreen';
import { screen } from '@/components/common/screen/screen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { useParams } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';

/** One announcement in full. */
export const CompanyDetails = screen(function Announcement() {
  const styles = useStyles(sheet);
  const { details, symbol } = useParams<'Company details'>();
  return (
    <DataScreen title={`EVENTS - ${symbol?.symbol ?? details.companyName ?? ''}`} leave="back">
      <ScrollView contentContainerStyle={styles.body}>
        <Text accessibilityRole="header" style={styles.heading}>
          Company Announcement
        </Text>
        <Text style={styles.date}>{details.announceDate}</Text>
        <Text style={styles.text}>{details.detailDesc}</Text>
      </ScrollView>
    </DataScreen>
  );
});

const sheet = themedStyles((c) => ({
  body: { gap: 8, paddingHorizontal: '5%', paddingVertical: 20 },
  heading: { ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  date: { ...TYPE.caption, color: c.SUB_TEXT },
  text: { marginTop: 8, ...TYPE.prose, color: c.FA_HEADTXT },
}));
