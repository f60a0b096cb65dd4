type Parts = readonly (string | false | 0 | null | undefined)[];

/** The parts that have something to say, joined. */
export const joinNonEmpty = (separator: string, parts: Parts): string => parts.filter(Boolean).join(separator);

/** The same for a line of facts, with a dot between them. */
export const joinWithDots = (...parts: Parts) => joinNonEmpty(' · ', parts);
