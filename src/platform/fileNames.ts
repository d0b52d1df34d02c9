/** Names come from the server: they must not lead out of the folder. */
export function cleanName(name: string) {
  const clean = name.replace(/[/\\:*?"<>|]/g, '_').trim();
  if (/^\.*$/.test(clean)) throw new Error('Недопустимое имя файла');
  return clean;
}

/** The name itself, or the first free one of "name (1).pdf", "name (2).pdf" and so on. */
export async function freeName(name: string, exists: (name: string) => Promise<boolean>) {
  const [, base = name, extension = ''] = /^(.+)(\.[^.]+)$/.exec(name) ?? [];
  let free = name;
  for (let counter = 1; await exists(free); counter++) free = `${base} (${counter})${extension}`;
  return free;
}
