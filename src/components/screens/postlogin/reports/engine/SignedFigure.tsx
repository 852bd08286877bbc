import { Text } from '@/components/common/base/Text';
import { SignedText } from '@/components/common/values/SignedText';
import { TYPE } from '@/utils/fonts';

export const inBrackets = (percent: string | undefined): string => (percent ? `(${percent}%)` : '');

interface SignedFigureProps {
  figure: string | undefined;
  /** Shown in the second line, before the percentage. */
  change?: string;
  percent: string | undefined;
  /** Colours the second line. */
  sign: string | undefined;
}

/** A grid cell with a figure and its change. */
export function SignedFigure({ figure, change, percent, sign }: SignedFigureProps) {
  return (
    <Text>
      {`${figure ?? '--'}\n`}
      <SignedText
        value={sign}
        text={[change, inBrackets(percent)].filter(Boolean).join(' ')}
        style={TYPE.caption}
      />
    </Text>
  );
}
