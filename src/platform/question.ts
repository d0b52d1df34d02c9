/** What `ask` shows; the texts of the buttons are also its possible answers. */
export interface Question<Button extends string = string> {
  title?: string;
  text?: string;
  /** One to three; a single "ОК" when left out. */
  buttons?: readonly Button[];
  /** The button that deletes something: the only one in red. */
  destructive?: NoInfer<Button>;
  /** Where going on may cost the customer something: the answer that can't, which then stands out. */
  safe?: NoInfer<Button>;
  /** Closes without an answer by the back button, Escape or a press beside it. */
  dismissable?: boolean;
  /** May come up while the PIN lock is in front: whoever is there may read and answer it. */
  overLock?: boolean;
}

export const DEFAULT_BUTTONS = ['ОК'] as const;

/** The answer that goes on with what the customer has begun stands out; refusals are quiet. */
export const findMain = ({ buttons = DEFAULT_BUTTONS, safe }: Question) =>
  safe ?? buttons.find((button) => !/^(Отмен|Отказ|Нет|Не |Вернуться)/.test(button)) ?? buttons[0];
