import { Children, isValidElement, type ReactNode } from 'react';
import { Text as NativeText, type TextProps } from 'react-native';
import { useSpoken } from '@/components/common/screen/useSpoken';
import type { SpokenRole } from '@/platform/screenReader';

/**
 * Text doesn't grow with the phone's font setting, since prices would no longer fit. With the role "alert" or "status",
 * screen readers say it when it appears or changes.
 */
export function Text(props: TextProps) {
  const { role } = props;
  if (role === 'alert' || role === 'status') return <SpokenText {...props} role={role} />;
  return draw(props);
}

function SpokenText(props: TextProps & { role: SpokenRole }) {
  useSpoken(wordsOf(props.children), props.role);
  return draw(props);
}

/** Phones would draw an empty text as high as a line, unlike browsers. */
const NO_LINE = { height: 0 };

function draw({ style, ...props }: TextProps) {
  const isEmpty = !props.children && props.children !== 0;
  return (
    <NativeText
      allowFontScaling={false}
      suppressHighlighting
      {...props}
      style={isEmpty ? [NO_LINE, style] : style}
    />
  );
}

const wordsOf = (children: ReactNode): string =>
  Children.toArray(children)
    .map((child) => (isValidElement<{ children?: ReactNode }>(child) ? wordsOf(child.props.children) : child))
    .join('');
