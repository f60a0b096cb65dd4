/**
 * Where a link leads that the system hands over. Any web page may hold one, and an agent would answer its question at
 * once, in the doctor's name and with the patient's values, and a calculator take its values for the patient's: only
 * the app itself may bring either.
 */
export function redirectSystemPath({ path }: { path: string }): string {
  try {
    const { host, pathname, searchParams } = new URL(path);
    searchParams.delete('q');
    searchParams.delete('v');
    // As a path: of a whole address the router decodes the parameters twice, and may find a question inside another one.
    return `/${(host + pathname).replace(/^\/+/, '')}?${searchParams}`;
  } catch {
    return '/';
  }
}
