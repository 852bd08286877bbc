import type { StyleProp, ViewStyle } from 'react-native';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { REQUEST_MODES } from '@/constants/codes';
import type { Basis } from './quoteRecords';

interface BasisSwitchProps {
  chosen: Basis;
  onChoose: (basis: Basis) => void;
  onChooseAgain?: (basis: Basis) => void;
  wide?: boolean;
  style?: StyleProp<ViewStyle>;
}

const OPTIONS = [REQUEST_MODES.STANDALONE, REQUEST_MODES.CONSOLIDATED].map((key) => ({ key, label: key }));

/** Switches between standalone and consolidated figures. `useChoiceData` loads them. On a page's full width it is pale. */
export function BasisSwitch(props: BasisSwitchProps) {
  return (
    <SegmentToggle fill={props.wide ? 'pale' : 'accent'} label="Accounts" options={OPTIONS} {...props} />
  );
}
