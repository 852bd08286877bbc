import { Text } from '@/components/common/base/Text';
import { SignedText } from '@/components/common/values/SignedText';

/** A grid cell. Blank if the value is missing. */
export const figure = (label: string, text = '') => ({ label, text, value: <Text>{text}</Text> });

export const rate = (label: string, percent: string | undefined) =>
  figure(label, (percent ?? '') === '' ? '' : `${percent}%`);

export const profit = (label: string, text = '', sign: string | number = text) => ({
  label,
  text,
  value: <SignedText value={sign} text={text} />,
});
