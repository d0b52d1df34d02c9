// The library is five times as large as the part of it that is named here.
export { captureException, captureMessage, init } from '@sentry/browser';
