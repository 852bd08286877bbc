/*
 * Shows three report sections, each under a title that folds and unfolds its content. Every
 * section keeps its own open state, so folding one leaves the others as they are. Two of them hold
 * a pair of date boxes and the third a financial year, all with fixed values.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { HorizontalBox } from '@/components/common/input/HorizontalBox';
import { screen } from '@/components/common/screen/screen';
import { useLook } from './look';
import { Divider } from './pieces/Divider';
import { FundPage } from './pieces/FundPage';
import { noAction } from './pieces/noAction';

function Reports() {
  const look = useLook();
  return (
    <FundPage title="Reports" footer={<Button label="DOWNLOAD" onPress={noAction} />}>
      <ScrollView bounces={false}>
        <Folding title="Transaction Statement">
          <Period />
        </Folding>
        <Divider />
        <Folding title="Total Profit and Loss Report">
          <Period />
        </Folding>
        <Divider />
        <Folding title="Capital Gain Report">
          <Touchable onPress={noAction}>
            <HorizontalBox headerText="Choose Financial Year">
              <Text style={look.name}>Apr 2022 - Mar 2023</Text>
              <Caret turned />
            </HorizontalBox>
          </Touchable>
        </Folding>
      </ScrollView>
    </FundPage>
  );
}

/**
 * Starts unfolded. The content is unmounted while folded, not just hidden, so state kept inside it
 * would be lost.
 */
function Folding({ title, children }: { title: string; children: ReactNode }) {
  const look = useLook();
  const [open, setOpen] = useState(true);
  return (
    <>
      <Touchable
        accessibilityState={{ expanded: open }}
        style={[look.block, look.spread]}
        onPress={() => setOpen(!open)}
      >
        <Text style={look.strong}>{title}</Text>
        <Caret turned={!open} />
      </Touchable>
      {open && <View style={[look.block, styles.body]}>{children}</View>}
    </>
  );
}

/**
 * One picture serves both directions by half a turn. A section turns it while folded; the box for
 * the financial year always has it turned, and so looks like a folded section. When turned is
 * false the style is false too, which React Native ignores.
 */
function Caret({ turned }: { turned: boolean }) {
  return (
    <View style={turned && styles.turned}>
      <Picture name="ArrowDropDown" size={20} />
    </View>
  );
}

function Period() {
  const look = useLook();
  return (
    <View style={look.spread}>
      <DateBox label="Start Date" date="18 Jan 2022" />
      <DateBox label="End Date" date="18 Jan 2023" />
    </View>
  );
}

/**
 * The touchable wraps the whole box, so a tap on the label counts as well as one on the date. Two
 * of these stand side by side in Period, each styled as a half.
 */
function DateBox({ label, date }: { label: string; date: string }) {
  const look = useLook();
  return (
    <Touchable style={look.half} onPress={noAction}>
      <HorizontalBox headerText={label}>
        <Picture name="CalendarImg" size={20} />
        <Text style={look.name}>{date}</Text>
      </HorizontalBox>
    </Touchable>
  );
}

export const ReportsScreen = screen(Reports);

/**
 * The body comes after the shared block style in its array, so these paddings replace the block's
 * own at the top and bottom.
 */
const styles = StyleSheet.create({
  body: { paddingTop: 12, paddingBottom: 24 },
  turned: { transform: [{ rotate: '180deg' }] },
});
