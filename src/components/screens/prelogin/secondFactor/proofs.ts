import type { TextInputProps } from 'react-native';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { VALIDATIONS } from '@/constants/validations';

/** A PAN or a mobile number, by which a client proves their identity. */
export interface Proof extends Pick<TextInputProps, 'placeholder' | 'keyboardType' | 'autoCapitalize'> {
  canBeTyped: (text: string) => boolean;
  /** The error of a complete text. */
  error: (text: string) => string | undefined;
  /** Submitted as soon as its last character is typed. */
  sendsItself: boolean;
  /** For analytics. */
  submitted: string;
}

export const PROOF_LENGTH = 10;

export const PAN: Proof = {
  placeholder: 'Type your PAN Number',
  autoCapitalize: 'characters',
  canBeTyped: () => true,
  error: (text) =>
    VALIDATIONS.PANCARD_VALIDATION.test(text)
      ? undefined
      : 'Invalid PAN Number, please enter valid PAN number',
  sendsItself: true,
  submitted: ANALYTICS_IDS.SUMBIT_PAN,
};

export const MOBILE_NUMBER: Proof = {
  placeholder: 'Type your Mobile Number',
  keyboardType: 'phone-pad',
  canBeTyped: (text) => text === '' || VALIDATIONS.NUMERIC.test(text),
  error: (text) => {
    if (text === '') return 'Mobile number cannot be blank';
    return VALIDATIONS.PHONE_NUMBER.test(text) ? undefined : 'Invalid Mobile number.';
  },
  sendsItself: false,
  submitted: ANALYTICS_IDS.SUBMIT_PH_NO,
};
