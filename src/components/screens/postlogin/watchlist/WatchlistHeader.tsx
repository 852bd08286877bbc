import { DrawerActions, useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { Animated, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { AlertBell } from '@/components/common/header/AlertBell';
import { Icon, type IconName } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { SCREEN_ID } from '@/constants/screens';
import { maxSymbolCount } from '@/services/watchlists/watchlistRules';
import { TYPE } from '@/utils/fonts';
import { widthPer } from '@/utils/sizes';
import { HEADER_HEIGHT } from './listSizes';

/** By how much the header collapses, and how far the list must scroll for that. */
const COLLAPSE = 100;
const BAR_HEIGHT = HEADER_HEIGHT - COLLAPSE;
/** The distance from the name's own line to the centre of the bar. */
const NAME_RISE = 45;
/** In the bar, the name is smaller and stands between the menu icon and two buttons. */
const NAME_SCALE = 18 / 22;
const NAME_SHIFT = 40;
const BUTTON = 44;

interface WatchlistHeaderProps {
  name: string;
  /** The number of symbols. Undefined until it is known, and for a list that can't be edited. */
  count: number | undefined;
  sorted: boolean;
  /** How far the list has scrolled. */
  scrolled: Animated.Value;
  /** A button without a handler is disabled. */
  onPick?: () => void;
  onSearch?: () => void;
  onSort?: () => void;
  onEdit?: () => void;
}

/**
 * Covers the top of the list. It collapses by moving its parts without resizing them: the name moves into the bar with
 * the icons, and the search field behind it. The parts are in reading order for screen readers, and `zIndex` sets which
 * is on top.
 */
export function WatchlistHeader(props: WatchlistHeaderProps) {
  const { name, count, sorted, scrolled, onPick, onSearch, onSort, onEdit } = props;
  const styles = useStyles(sheet);
  const { top } = useSafeAreaInsets();
  const navigation = useNavigation();
  const move = useMemo(() => {
    const along = (inputRange: number[], outputRange: number[]) =>
      scrolled.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
    return {
      header: { transform: [{ translateY: along([0, COLLAPSE], [0, -COLLAPSE]) }] },
      bar: { transform: [{ translateY: along([0, COLLAPSE], [0, COLLAPSE]) }] },
      name: {
        transform: [
          // Moves sideways first, so that it doesn't cross the menu icon, and then up into the bar.
          { translateX: along([0, NAME_RISE / 2], [0, NAME_SHIFT]) },
          { translateY: along([NAME_RISE, COLLAPSE], [0, COLLAPSE - NAME_RISE]) },
          { scale: along([0, NAME_RISE], [1, NAME_SCALE]) },
        ],
      },
    };
  }, [scrolled]);

  return (
    <Animated.View style={[styles.header, { height: top + HEADER_HEIGHT }, move.header]}>
      <Animated.View style={[styles.bar, { paddingTop: top, height: top + BAR_HEIGHT }, move.bar]}>
        <HeaderButton
          icon="Menu"
          label="Menu"
          onPress={() => navigation.dispatch(DrawerActions.openDrawer())}
        />
        <View style={styles.gap} />
        <AlertBell screenName={SCREEN_ID.WATCHLIST} marksNew />
        <HeaderButton icon="Edit" label="Edit symbols" onPress={onEdit} />
      </Animated.View>
      <Animated.View style={[styles.name, { top: top + 52 }, move.name]}>
        <Touchable
          accessibilityHint="Choose a watchlist"
          disabled={!onPick}
          style={styles.pick}
          onPress={onPick}
        >
          <FittedText style={styles.title}>{name}</FittedText>
          {onPick && <Icon name="DownArrow" size={20} color={styles.title.color} style={styles.arrow} />}
        </Touchable>
      </Animated.View>
      <View style={[styles.search, { marginTop: top + COLLAPSE }]}>
        <Touchable
          accessibilityLabel={placeholder(count)}
          disabled={!onSearch}
          style={styles.field}
          onPress={onSearch}
        >
          <Icon name="Search" size={20} color={styles.placeholder.color} />
          <Text numberOfLines={1} style={styles.placeholder}>
            {placeholder(count)}
          </Text>
        </Touchable>
        <View style={styles.divider} />
        <View>
          <HeaderButton icon="Sort_Filter" label="Sort" onPress={onSort} />
          {sorted && <View role="img" accessibilityLabel="Sorted" style={styles.dot} />}
        </View>
      </View>
    </Animated.View>
  );
}

function placeholder(count: number | undefined): string {
  if (count === undefined) return 'Add or Search stocks';
  const most = maxSymbolCount();
  return `Add or Search stocks (${most === undefined ? count : `${count}/${most}`})`;
}

function HeaderButton({ icon, label, onPress }: { icon: IconName; label: string; onPress?: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable accessibilityLabel={label} disabled={!onPress} style={styles.button} onPress={onPress}>
      <Icon name={icon} size={22} color={styles.title.color} />
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  header: {
    position: 'absolute',
    zIndex: 1,
    width: '100%',
    borderBottomWidth: 1,
    borderColor: c.HEADER_BORDER,
    backgroundColor: c.HEADER,
  },
  bar: {
    position: 'absolute',
    zIndex: 1,
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: '3%',
    backgroundColor: c.HEADER,
  },
  gap: { flex: 1 },
  button: { width: BUTTON, height: BUTTON, alignItems: 'center', justifyContent: 'center' },
  name: {
    position: 'absolute',
    zIndex: 2,
    left: '5%',
    maxWidth: (widthPer(92) - NAME_SHIFT - 2 * BUTTON) / NAME_SCALE,
    transformOrigin: 'left center',
  },
  pick: { flexDirection: 'row', alignItems: 'center', gap: 4, height: 44 },
  title: { ...TYPE.pageTitle, color: c.HEADER_TEXT },
  arrow: { flexShrink: 0 },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '90%',
    height: 46,
    alignSelf: 'center',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.SEARCH_BORDER,
    backgroundColor: c.SEARCH_BAR,
  },
  field: { flex: 1, flexDirection: 'row', alignItems: 'center', height: 46, gap: 10, paddingLeft: 14 },
  placeholder: { flexShrink: 1, ...TYPE.small, color: c.SUB_TEXT },
  divider: { width: 1, height: 22, backgroundColor: c.SEARCH_DIV },
  dot: {
    position: 'absolute',
    top: 10,
    right: 9,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: c.RED_TEXT,
  },
}));
