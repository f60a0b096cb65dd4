type Parts = readonly (string | false | 0 | null | undefined)[];

/** Joins the parts, and leaves out the empty ones. */
export const joinNonEmpty = (separator: string, parts: Parts): string => parts.filter(Boolean).join(separator);

/** Joins the facts of a line with dots between them, and leaves out the empty ones. */
export const joinWithDots = (...parts: Parts) => joinNonEmpty(' · ', parts);
