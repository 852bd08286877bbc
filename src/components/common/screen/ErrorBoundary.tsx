import { Component, type ErrorInfo, type ReactNode, useCallback, useRef } from 'react';
import { View } from 'react-native';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { RequestFailedView } from '@/components/common/list/RequestFailedView';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { recordError } from '@/platform/crashReporter';
import { goBack, navigationRef } from '@/services/navigation';
import { useWhileFocused } from './focus';

interface ErrorBoundaryProps {
  /** Named in the crash report. */
  name: string;
  /** Draws a header with a back button, since the screen's own is gone with it. */
  offersBack?: boolean;
  /** For a section of a page: wraps the failed view, which is small then, in the section's heading. */
  frame?: (failed: ReactNode) => ReactNode;
  children: ReactNode;
}

/** Reports an error while its children render, and shows the request-failed view instead. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    recordError(`Drawing ${this.props.name}`, String(error), {
      componentStack: componentStack?.slice(0, STACK_LENGTH) ?? '',
    });
  }

  private readonly drawAfresh = () => this.setState({ failed: false });

  override render() {
    if (!this.state.failed) return this.props.children;
    const { offersBack, frame } = this.props;
    return <Failed offersBack={offersBack} frame={frame} drawAfresh={this.drawAfresh} />;
  }
}

const STACK_LENGTH = 1000;

interface FailedProps extends Pick<ErrorBoundaryProps, 'offersBack' | 'frame'> {
  drawAfresh: () => void;
}

function Failed({ offersBack, frame, drawAfresh }: FailedProps) {
  const styles = useStyles(sheet);
  // The client may come back for something else, so the next visit tries again.
  const wasLeft = useRef(false);
  useWhileFocused(
    useCallback(() => {
      if (wasLeft.current) drawAfresh();
      return () => {
        wasLeft.current = true;
      };
    }, [drawAfresh]),
  );
  if (frame) return frame(<RequestFailedView refresh={drawAfresh} height={0} />);
  return (
    <View style={styles.screen}>
      {offersBack && navigationRef.isReady() && navigationRef.canGoBack() && (
        <NavigationHeader title="" onLeave={goBack} />
      )}
      <RequestFailedView refresh={drawAfresh} />
    </View>
  );
}

const sheet = themedStyles((c) => ({ screen: { flex: 1, backgroundColor: c.BG_COLOR } }));
