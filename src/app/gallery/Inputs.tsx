import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { AnimatedTextInput } from '@/components/common/input/AnimatedTextInput';
import { DropDown } from '@/components/common/input/DropDown';
import { FloatingLabel } from '@/components/common/input/FloatingLabel';
import { SwitchAnimation } from '@/components/common/input/SwitchAnimation';
import { TwoTabs } from '@/components/common/tabs/TwoTabs';
import { Section } from './Section';

const PRODUCTS = ['Delivery', 'Intraday', 'Carry forward until expiry'];

export function Inputs() {
  const [texts, setTexts] = useState({
    empty: '',
    filled: 'RAVI0042',
    password: 'secret',
    wrong: 'RAVI 42',
    pan: '',
    date: '',
  });
  const [on, setOn] = useState(true);
  const [product, setProduct] = useState<string>();
  const edit = (field: keyof typeof texts) => ({
    value: texts[field],
    change: (text: string) => setTexts({ ...texts, [field]: text }),
  });
  return (
    <>
      <Section title="Buttons">
        <Button label="Log in" onPress={() => {}} />
        <Button label="Log in" disabled onPress={() => {}} />
        <Button label="Not now" outlined onPress={() => {}} />
      </Section>
      <Section title="Text fields">
        <View>
          <FloatingLabel label="Login ID" {...edit('empty')} />
          <FloatingLabel label="Login ID" capitalize {...edit('filled')} />
          <FloatingLabel label="Password" secure {...edit('password')} />
          <FloatingLabel
            label="Login ID"
            error="A login ID has four to ten letters and digits, without spaces or other signs"
            {...edit('wrong')}
          />
        </View>
        <AnimatedTextInput accessibilityLabel="Quantity" placeholder="Quantity" />
        <AnimatedTextInput accessibilityLabel="Price" defaultValue="-12" errorFlag />
        <AnimatedTextInput accessibilityLabel="Fixed quantity" value="50" editable={false} />
      </Section>
      <Section title="Tabs">
        <TwoTabs
          tabs={[
            { label: 'PAN', panel: () => <FloatingLabel label="PAN" {...edit('pan')} /> },
            { label: 'Date of Birth', panel: () => <FloatingLabel label="Date" {...edit('date')} /> },
          ]}
        />
      </Section>
      <Section title="Switches">
        <View style={{ flexDirection: 'row', gap: 32 }}>
          <SwitchAnimation label="Notifications" switchValue={on} changeValue={setOn} />
          <SwitchAnimation label="All" switchColor switchValue={on} changeValue={setOn} />
          <SwitchAnimation label="Locked" disable switchColor switchValue={false} changeValue={setOn} />
        </View>
      </Section>
      <Section title="Drop-downs">
        <DropDown values={PRODUCTS} opted={product} selectedValue={setProduct} />
        <DropDown values={PRODUCTS} opted="Intraday" compact selectedValue={() => {}} />
        <DropDown values={[]} opted={undefined} selectedValue={() => {}} />
      </Section>
    </>
  );
}
