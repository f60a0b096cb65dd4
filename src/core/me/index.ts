export { Me } from './Me';
export { isSiteAdmin, SITE_ADMIN_LINKS } from './siteAdmin';
