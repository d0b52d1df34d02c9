/** Address of a PDF file; its text travels in the address, so nothing has to be kept. */
export const documentLink = (origin: string, name: string, lines: string[]) =>
  `${origin}/documents/${encodeURIComponent(name)}?text=${encodeURIComponent(lines.join('\n'))}`;
