/*
 * Fills StopPage with a warning picture and a column of ways out of a failure. Trying again comes
 * first, then the return to signing in if onLeave is given, then the caller's own actions.
 */
import type { ReactNode } from 'react';
import { Button } from '#/components/buttons/Button';
import { Icon } from '#/components/pictures/Icon';
import { colors } from '#/components/style/theme';
import { StopPage } from './StopPage';

interface Props {
  /**
   * Only undefined brings the default heading; an empty string would be drawn as an empty heading.
   */
  title?: string;
  text?: string;
  onRetry: () => void;
  /** Leads to the sign-in pages. */
  onLeave?: () => void;
  children?: ReactNode;
  /** Further ways to go on. */
  actions?: ReactNode;
}

export const FailurePage = ({
  title = 'Произошла ошибка',
  text,
  onRetry,
  onLeave,
  children,
  actions,
}: Props) => (
  <StopPage
    picture={<Icon name="exclamation-mark" size={72} color={colors.CARROT_ORANGE} />}
    title={title}
    text={text}
    actions={
      <>
        <Button title="Попробовать ещё раз" onPress={onRetry} />
        {onLeave && <Button title="Вернуться в авторизацию" inverted onPress={onLeave} />}
        {actions}
      </>
    }
  >
    {children}
  </StopPage>
);
