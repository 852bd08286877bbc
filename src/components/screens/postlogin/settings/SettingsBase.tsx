import { View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { Picture, type PictureName } from '@/components/common/icons';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useScreen } from '@/components/common/screen/useScreen';
import { type ThemeName, useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { goTo, goToTabs } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';

function SettingsBase() {
  const styles = useStyles(sheet);
  useBackKey(goToTabs);
  return (
    <>
      <NavigationHeader leave="close" title="Settings" onLeave={goToTabs} />
      <ScrollView>
        <Row
          icon="ChangePasswordSettings"
          label={CONSTANT_VALUES.CHANGE_PASSWORD_TEXT}
          onPress={() => goTo(SCREEN_ID.CHANGE_PASSWORD)}
        />
        <Row icon="DrelmSecureSettings" label="Drelm Secure" onPress={() => goTo(SCREEN_ID.DRELM_SECURE)} />
        <View style={styles.row}>
          <Picture name="LightSwitch" size={24} />
          <Text style={styles.label}>Theme</Text>
        </View>
        <ThemeChoice />
      </ScrollView>
    </>
  );
}

export const SettingsBaseScreen = screen(SettingsBase);

function Row({ icon, label, onPress }: { icon: PictureName; label: string; onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable style={[styles.row, styles.line]} onPress={onPress}>
      <Picture name={icon} size={24} />
      <Text style={styles.label}>{label}</Text>
    </Touchable>
  );
}

const THEMES: readonly (readonly [ThemeName, string])[] = [
  ['dark', 'Dark'],
  ['light', 'Light'],
];
/** Milliseconds until the loader is visible, because rendering the whole app in another theme may take a moment. */
const REPAINT_AFTER = 500;

function ThemeChoice() {
  const styles = useStyles(sheet);
  const { theme, toggleTheme } = useTheme();
  const { holdLoader } = useScreen();

  const choose = (name: ThemeName) => {
    if (name === theme) return;
    const releaseLoader = holdLoader();
    setTimeout(() => toggleTheme(name, releaseLoader), REPAINT_AFTER);
  };
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel="Theme" style={styles.themes}>
      {THEMES.map(([name, label]) => (
        <Touchable
          key={name}
          accessibilityRole="radio"
          accessibilityState={{ checked: name === theme }}
          style={styles.theme}
          onPress={() => choose(name)}
        >
          <Picture name={name === theme ? 'RadioButtonOn' : 'RadioButtonOff'} size={20} />
          <Text style={styles.label}>{label}</Text>
        </Touchable>
      ))}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 60, marginHorizontal: '5%' },
  line: { borderBottomWidth: 1, borderColor: c.SEPERATOR_LINE },
  label: { ...TYPE.body, color: c.HEADER_TEXT },
  themes: { marginHorizontal: '5%', paddingLeft: 40 },
  theme: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
}));
