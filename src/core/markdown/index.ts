export { Inline } from './Inline';
export { Markdown } from './Markdown';
export { openSiteHref } from './siteLinks';
