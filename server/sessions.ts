/*
 * Issues token pairs and finds the customer behind them. Two maps in memory hold the sessions, one
 * per kind of token, and opening, renewing and closing keep them in step; a restart signs everyone
 * out.
 */
import { randomUUID } from 'node:crypto';
import type { UserToken } from '../src/core/api/records';
import type { Customer } from './state';

/**
 * In seconds, as expires_in reports it; open multiplies by 1000 to match Date.now().
 */
const LIFETIME = 3600;

/** Who is signed in. A refresh token works once and takes its access token with it. */
export class Sessions {
  private byAccess = new Map<string, { customer: Customer; until: number }>();
  private byRefresh = new Map<string, { access: string; customer: Customer }>();

  open(customer: Customer): UserToken {
    const token = {
      token_type: 'Bearer',
      access_token: randomUUID(),
      refresh_token: randomUUID(),
      expires_in: LIFETIME,
    };
    this.byAccess.set(token.access_token, { customer, until: Date.now() + LIFETIME * 1000 });
    this.byRefresh.set(token.refresh_token, { access: token.access_token, customer });
    return token;
  }

  /**
   * Both old tokens go before the new pair is opened, so repeating a refresh token gives
   * undefined.
   */
  renew(refreshToken: string) {
    const session = this.byRefresh.get(refreshToken);
    if (!session) return undefined;
    this.byRefresh.delete(refreshToken);
    this.byAccess.delete(session.access);
    return this.open(session.customer);
  }

  customerOf(authorization = '') {
    const session = this.byAccess.get(authorization.replace('Bearer ', ''));
    return session && session.until > Date.now() ? session.customer : undefined;
  }

  /**
   * Refresh entries are keyed by their own token, so the matching one is found by a walk.
   */
  close(authorization = '') {
    const access = authorization.replace('Bearer ', '');
    this.byAccess.delete(access);
    for (const [refresh, session] of this.byRefresh) {
      if (session.access === access) this.byRefresh.delete(refresh);
    }
  }

  /** Access tokens end now; refresh tokens stay good. */
  expire() {
    this.byAccess.clear();
  }
}
