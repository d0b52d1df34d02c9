/** Runs calls of `action` one after another, however many are made at once. */
export function oneByOne<Input, Result>(action: (input: Input) => Promise<Result>) {
  let last: Promise<unknown> = Promise.resolve();
  return (input: Input): Promise<Result> => {
    const result = last.then(() => action(input));
    last = result.catch(() => undefined);
    return result;
  };
}
