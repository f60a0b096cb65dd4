import { RedirectToTab } from '#/core/navigation/RedirectToTab';

/** An unknown address, for example in an old link, opens the first tab. */
export default () => <RedirectToTab tab="/" />;
