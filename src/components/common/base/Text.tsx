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
  return <NativeText {...OWN} {...props} />;
}

const OWN = { allowFontScaling: false, suppressHighlighting: true };

function SpokenText(props: TextProps & { role: SpokenRole }) {
  useSpoken(wordsOf(props.children), props.role);
  return <NativeText {...OWN} {...props} />;
}

const wordsOf = (children: ReactNode): string =>
  Children.toArray(children)
    .map((child) => (isValidElement<{ children?: ReactNode }>(child) ? wordsOf(child.props.children) : child))
    .join('');
