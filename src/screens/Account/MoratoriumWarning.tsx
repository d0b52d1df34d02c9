/*
 * Draws a red warning row that opens the legal explanation in a dialog when pressed; it checks no
 * condition itself, so the parent must render it only for accounts under the moratorium.
 */
import { PageRow } from '#/components/rows/PageRow';
import { inks } from '#/components/style/theme';
import { ask } from '#/platform/dialog';

const TEXT =
  'На лицевом счёте числится задолженность. Согласно Федеральному закону от 26.10.2002г. №127 «О несостоятельности (банкротстве)» пени за просрочку платежа по этому лицевому счёту не начисляются.';

/** Tells, and on request explains, why an account's debt brings no penalties. */
export const MoratoriumWarning = () => (
  <PageRow
    iconName="moratorium"
    iconBackgroundColor={inks.RED}
    title="Мораторный лицевой счет"
    titleStyle={{ color: inks.RED }}
    rightIconName="info"
    onPress={() => ask({ text: TEXT })}
  />
);
