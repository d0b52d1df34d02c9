import { Alert } from 'react-native';
import { oneByOne } from './oneByOne';
import { DEFAULT_BUTTONS, findMain, type Question } from './question';

const show = oneByOne(
  ({ title = '', text, buttons = DEFAULT_BUTTONS, destructive, dismissable = false }: Question) =>
    new Promise<string | undefined>((resolve) => {
      Alert.alert(
        title,
        text,
        buttons.map((button) => ({
          text: button,
          style: button === destructive ? 'destructive' : 'default',
          isPreferred: button === findMain(buttons),
          onPress: () => resolve(button),
        })),
        { cancelable: dismissable, onDismiss: () => resolve(undefined) },
      );
    }),
);

/** Asks the customer; resolves with the pressed button's text, or nothing when dismissed. */
export const ask = <const Button extends string = (typeof DEFAULT_BUTTONS)[number]>(
  question: Question<Button>,
) => show(question) as Promise<Button | undefined>;

/** The system draws the alerts; only the browser needs a place for them. */
export const DialogHost = () => null;
