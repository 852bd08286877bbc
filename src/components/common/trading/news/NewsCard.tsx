import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Tag } from '@/components/common/values/Tag';
import { CONSTANT_VALUES } from '@/constants/values';
import { TYPE, WEIGHT } from '@/utils/fonts';
import type { NewsItem } from '@/utils/news';

interface NewsCardProps {
  newsItem: NewsItem;
  /** Called for a tap on the title, if the item allows that. */
  action?: () => void;
  /** Among the news of one company: no title, and no colour for the lesser categories. */
  plain?: boolean;
}

function getBorderColor(category: string) {
  if (category === CONSTANT_VALUES.NEWS_EQUITY) return 'EQUITY_BORDER';
  if (category === CONSTANT_VALUES.NEWS_BLOCKDEALS) return 'AQUA';
  return category === CONSTANT_VALUES.NEWS_RESULT ? 'ORANGE_BORDER' : undefined;
}

export function NewsCard({ newsItem, action, plain = false }: NewsCardProps) {
  const styles = useStyles(sheet);
  const { colorPalette, theme } = useTheme();
  const { title, time } = newsItem;
  const description = newsItem.description ?? '';
  const category = newsItem.category?.toUpperCase();
  const link = newsItem.isClickable === CONSTANT_VALUES.TRUE && {
    accessibilityRole: 'link' as const,
    style: [styles.title, styles.link, theme === 'light' && styles.lightLink],
    onPress: action,
  };
  return (
    <View style={styles.card}>
      {newsItem.hasTitle === CONSTANT_VALUES.TRUE && title && !plain ? (
        <Text style={[styles.text, styles.afterTitle]}>
          <Text style={styles.title} {...link}>
            {title}
          </Text>
          {` : ${description}`}
        </Text>
      ) : (
        <Text style={styles.text}>{description}</Text>
      )}
      <View style={styles.footer}>
        <Text style={styles.time}>{time}</Text>
        {category ? (
          <Tag
            text={category}
            borderColor={colorPalette[getBorderColor(category) ?? (plain ? 'FA_HEADTXT' : 'GREEN')]}
          />
        ) : null}
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  card: { paddingHorizontal: '5%', paddingVertical: 14, gap: 8 },
  text: { ...TYPE.prose, color: c.TAB_ACTIVE },
  afterTitle: { color: c.SEARCH_PLACEHOLDER_COLOR },
  title: { ...WEIGHT.medium, color: c.TAB_ACTIVE },
  link: { textDecorationLine: 'underline' },
  lightLink: { color: c.INDICATOR },
  footer: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  time: { ...TYPE.caption, color: c.SUB_TEXT },
}));
