import { Component, type ReactNode } from 'react';
import { deferred } from '@/core/navigation/deferred';
import { OpeningFailed, OpeningScreen } from '@/core/navigation/OpeningScreen';
import { callCloudwatchErro } from '@/core/requests/errorReport';

const FailurePage = deferred(() => import('./FailurePage'), 'FailurePage', {
  Waiting: OpeningScreen,
  Failed: OpeningFailed,
});

interface Props {
  /** What the remote log calls the part that has failed. */
  name: string;
  navigation?: { canGoBack(): boolean; goBack(): void };
  children: ReactNode;
}

/** Keeps a throw while drawing from blanking more than what it holds. "Try Again" mounts that anew. */
export class FailureBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown): void {
    callCloudwatchErro(String(error), this.props.name);
  }

  override render() {
    const { navigation, children } = this.props;
    if (!this.state.hasFailed) return children;
    return (
      <FailurePage
        onRetry={() => this.setState({ hasFailed: false })}
        onBack={navigation?.canGoBack() ? () => navigation.goBack() : undefined}
      />
    );
  }
}
