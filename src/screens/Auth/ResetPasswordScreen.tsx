import { useEffect } from 'react';
import { withLoading } from '#/components/page/LoadingOverlay';
import { EClientTypes } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import { NavigationService } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import { setClientType } from '#/store/slices/main';
import { passwordChanged } from '#/store/slices/user';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { isPossiblyOf } from './credentials';
import { NewPasswordForm } from './NewPasswordForm';

/** The end of a password recovery, reached with a code or from a letter. */
export function ResetPasswordScreen() {
  const dispatch = useAppDispatch();
  const {
    type,
    token: code = '',
    contact = '',
    branch_code,
  } = useAppSelector((state) => state.auth.letter);
  const currentAccount = useAppSelector((state) => state.user.currentAccount);
  const kind = type === EClientTypes.ENTITY ? EClientTypes.ENTITY : EClientTypes.INDIVIDUAL;

  // Also for the sign-in that follows.
  useEffect(() => {
    dispatch(setClientType(kind));
  }, [dispatch, kind]);

  return (
    <NewPasswordForm
      first={{ title: 'Новый пароль', placeholder: 'Введите новый пароль' }}
      again={{ title: 'Повторите пароль', placeholder: 'Введите новый пароль еще раз' }}
      button="Изменить пароль"
      onSubmit={async (typed) => {
        // The session that the answer brings isn't used: the customer signs in with the new password.
        await withLoading(() =>
          kind === EClientTypes.ENTITY
            ? KvApi.resetEntityPassword({ ...typed, code, contact })
            : KvApi.resetPassword({ ...typed, code, contact, branch_code }),
        );
        if (currentAccount && isPossiblyOf(currentAccount, kind, contact)) {
          dispatch(passwordChanged(typed.password));
        }
        await ask({
          title: 'Восстановление пароля',
          text: 'Пароль успешно изменен',
          buttons: ['OK'],
        });
        // Anew, since a form that is open below doesn't know the new password.
        NavigationService.restart('Auth', 'Login');
      }}
    />
  );
}
