import { Component, type ErrorInfo, type ReactNode } from 'react';
import { reportError } from '../base/reportError';
import { clearCachedAnswers } from '../core/hooks/useAnswer';

type Props = {
  children: ReactNode;
  /** Renders in place of the children after an error; without it nothing does. */
  fallback?: (retry: () => void) => ReactNode;
  /** When this changes, the children get another try. */
  resetKey?: unknown;
};

/** Keeps a render error within its children, and reports it. */
export class ErrorBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    clearCachedAnswers();
    reportError(error, componentStack ?? undefined);
  }

  override componentDidUpdate(before: Props, stateBefore: { hasFailed: boolean }) {
    if (stateBefore.hasFailed && this.state.hasFailed && before.resetKey !== this.props.resetKey) this.retry();
  }

  retry = () => this.setState({ hasFailed: false });

  override render() {
    return this.state.hasFailed ? this.props.fallback?.(this.retry) : this.props.children;
  }
}
