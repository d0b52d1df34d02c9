/** What `ask` shows; the texts of the buttons are also its possible answers. */
export interface Question<Button extends string = string> {
  title?: string;
  text?: string;
  /** One to three; a single "ОК" when left out. */
  buttons?: readonly Button[];
  /** The button that deletes or gives something up. */
  destructive?: NoInfer<Button>;
  /** Closes without an answer by the back button, Escape or a press beside it. */
  dismissable?: boolean;
}

export const DEFAULT_BUTTONS = ['ОК'] as const;
