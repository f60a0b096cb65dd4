/** A question for an agent (`q`) and a calculator's values (`v`). Only the app itself may open a screen with them. */
const PARAMS_FORBIDDEN_IN_LINKS = ['q', 'v'];

/**
 * Returns the route for a link from outside the app. Removes questions and values, because any web page may contain
 * such a link: an agent would answer at once, and the doctor would take a calculator's values for the patient's.
 */
export function redirectSystemPath({ path }: { path: string }): string {
  try {
    const { host: firstPathPart, pathname: restOfPath, searchParams } = new URL(path);
    for (const param of PARAMS_FORBIDDEN_IN_LINKS) searchParams.delete(param);
    // Returns only the path, because the router decodes a whole address twice. A question could then stay in
    // the link if its key `q` is written as "%2571".
    return `/${(firstPathPart + restOfPath).replace(/^\/+/, '')}?${searchParams}`;
  } catch {
    return '/';
  }
}
