/*
 * Offers the customer a list of rows that either open a page or start an appeal. The chat row
 * depends on the caller, the appeal row on the store, and the question row on neither.
 */
import { MenuBlock } from '#/components/rows/MenuBlock';
import { NavigationService } from '#/core/NavigationService';
import { writeAppeal } from '#/screens/Tickets/writeAppeal';
import { useAppDispatch, useAppSelector } from '#/store/store';

interface Props {
  hasChat?: boolean;
}

/** The ways to get help. */
export function HelpMenu({ hasChat = false }: Props) {
  const dispatch = useAppDispatch();
  // Selects a boolean, not the list, so going from two objects to three doesn't make this selector
  // redraw the menu.
  const hasObjects = useAppSelector((state) => state.account.objects.length > 0);
  return (
    <MenuBlock
      rows={[
        hasChat && {
          title: 'Виртуальный консультант Сторина',
          iconName: 'chat-clouds',
          onPress: () => NavigationService.navigate('NaumenChatScreen'),
        },
        {
          title: 'Вопрос/Ответ',
          iconName: 'question-mark-o',
          onPress: () => NavigationService.navigate('FAQScreen'),
        },
        hasObjects && {
          title: 'Создать обращение',
          iconName: 'edit',
          onPress: () => dispatch(writeAppeal()),
        },
      ]}
    />
  );
}
