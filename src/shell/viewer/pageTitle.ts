/** Removes the app's name from the end of a page's title. Returns an empty text if the title is only an address. */
export function pageTitle(title: string, address: string): string {
  if (/^https?:/i.test(title) || address.endsWith(`//${title}`)) return '';
  return title.replace(/\s*[|｜-]\s*Nornwick[\s\S]*$/, '');
}
