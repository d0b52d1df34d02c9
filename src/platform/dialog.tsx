import { Alert } from 'react-native';
import { DEFAULT_BUTTONS, findMain, type Question } from './question';
import { inTurn } from './questionQueue';

const show = inTurn(
  (
    { title = '', text, buttons = DEFAULT_BUTTONS, destructive, safe, dismissable = false },
    answer,
  ) => {
    Alert.alert(
      title,
      text,
      buttons.map((button) => ({
        text: button,
        style: button === destructive ? 'destructive' : 'default',
        isPreferred: button === findMain({ buttons, safe }),
        onPress: () => answer(button),
      })),
      { cancelable: dismissable, onDismiss: () => answer() },
    );
    // The system closes an alert only at a press, which then comes too late to answer anything.
    return () => {};
  },
);

/** Asks the customer; resolves with the pressed button's text, or nothing when dismissed. */
export const ask = <const Button extends string = (typeof DEFAULT_BUTTONS)[number]>(
  question: Question<Button>,
) => show(question) as Promise<Button | undefined>;

/** The system draws the alerts; only the browser needs a place for them. */
export const DialogHost = () => null;
