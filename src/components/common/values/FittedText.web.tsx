import { Text } from '@/components/common/base/Text';
import type { FittedTextProps } from './FittedText';

const ROOM = { flexShrink: 1, maxWidth: '100%', minWidth: 0 } as const;
const UNBROKEN = { display: 'inline-block', whiteSpace: 'pre', transformOrigin: 'left' } as const;

/** Browsers can't shrink text to fit, so it is scaled after the layout, without another render. */
export function FittedText({ accessibilityRole, style, children }: FittedTextProps) {
  return (
    <Text accessibilityRole={accessibilityRole} style={[ROOM, style]}>
      <span ref={keepFitted} style={UNBROKEN}>
        {children}
      </span>
    </Text>
  );
}

function keepFitted(text: HTMLSpanElement) {
  const room = text.parentElement as HTMLElement;
  const observer = new ResizeObserver(() => {
    const scale = room.clientWidth / text.offsetWidth;
    text.style.transform = scale < 1 ? `scale(${scale})` : '';
  });
  observer.observe(text);
  observer.observe(room);
  return () => observer.disconnect();
}
