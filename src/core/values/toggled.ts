/** The list without the entry, or with it at the end. */
export const toggled = (list: readonly string[], entry: string) =>
  list.includes(entry) ? list.filter(other => other !== entry) : [...list, entry];
