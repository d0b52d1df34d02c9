/*
 * Calls `askAhead` as soon as it is imported; exports nothing.
 */
import { askAhead } from '#/core/api/versionsAhead';

askAhead();
