/** A page's title without the app's name at its end; empty when the web view gives the address for want of a title. */
export function pageTitle(title: string, address: string): string {
  if (/^https?:/i.test(title) || address.endsWith(`//${title}`)) return '';
  return title.replace(/\s*[|｜-]\s*Nornwick[\s\S]*$/, '');
}
