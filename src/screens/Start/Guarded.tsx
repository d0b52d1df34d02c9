import { Component, type ReactNode } from 'react';
import { logTheError } from '#/core/analytics';
import { sentToSignIn } from '#/store/session';
import { store } from '#/store/store';
import { FailurePage } from './FailurePage';

interface Props {
  children: ReactNode;
}

/** What can't be drawn is reported and gives way to a page from which the customer can go on. */
export class Guarded extends Component<Props> {
  override state = { isFailed: false };

  static getDerivedStateFromError = () => ({ isFailed: true });

  override componentDidCatch(error: unknown) {
    logTheError('DrawError', error);
  }

  private again = () => this.setState({ isFailed: false });

  private leave = () => {
    store.dispatch(sentToSignIn());
    this.again();
  };

  override render() {
    if (!this.state.isFailed) return this.props.children;
    return <FailurePage onRetry={this.again} onLeave={this.leave} />;
  }
}
