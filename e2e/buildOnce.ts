import { buildWeb } from '../scripts/buildWeb';

/** The whole run of tests has built the final version before; a single test makes do with a draft. */
export default () => buildWeb({ asDraft: true });
