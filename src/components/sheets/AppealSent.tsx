import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { Success } from '#/components/messages/Success';
import { setAuth } from '#/store/slices/auth';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { Sheet } from './Sheet';

export const APPEAL_SENT = 'Ваше обращение отправлено!';

/** Keeps an address in one line: "abcdefghijklmnopqr***@example.com". */
const shortened = (address: string) => address.replace(/^([^@]{18})[^@]*(?=@)/, '$1***');

/** Thanks for an appeal that was called for by the page around, and says where the answer comes. */
export function AppealSent() {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const address = useAppSelector((state) => state.auth.answerGoesTo);
  const close = () => dispatch(setAuth({ answerGoesTo: null }));
  useEffect(() => () => void dispatch(setAuth({ answerGoesTo: null })), [dispatch]);
  return (
    <Sheet visible={isFocused && address !== null} onClose={close} label={APPEAL_SENT}>
      <Success
        title={APPEAL_SENT}
        text={`Ответ Вы получите на почту:\n${shortened(address ?? '')}`}
      />
    </Sheet>
  );
}
