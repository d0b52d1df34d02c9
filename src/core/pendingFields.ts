/** Whether a change of this field is still being examined. */
export const disabledByTicket = (title: string, fields: string[] | undefined) =>
  fields?.some((field) => field.includes(title)) ?? false;
