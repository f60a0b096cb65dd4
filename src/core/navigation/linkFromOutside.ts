/**
 * Returns the route for a link from outside the app. The link may come from any web page, so this removes a question
 * (`q`) and a calculator's values (`v`). Otherwise an agent would answer the question at once, with the patient's
 * values, and the doctor would take the calculator's values for the patient's.
 */
export function redirectSystemPath({ path }: { path: string }): string {
  try {
    const { host, pathname, searchParams } = new URL(path);
    searchParams.delete('q');
    searchParams.delete('v');
    // Returns only the path, because the router decodes a whole address twice and could still find a hidden question.
    return `/${(host + pathname).replace(/^\/+/, '')}?${searchParams}`;
  } catch {
    return '/';
  }
}
