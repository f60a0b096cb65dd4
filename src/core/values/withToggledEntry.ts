/**
 * Removes every copy of the entry, or appends a missing one.
 */
export const withToggledEntry = (list: readonly string[], entry: string) =>
  list.includes(entry) ? list.filter(other => other !== entry) : [...list, entry];
