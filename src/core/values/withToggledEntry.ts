/** Removes the entry from the list, or adds it at the end if it is missing. */
export const withToggledEntry = (list: readonly string[], entry: string) =>
  list.includes(entry) ? list.filter(other => other !== entry) : [...list, entry];
