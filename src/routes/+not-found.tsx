import { RedirectToTab } from '#/core/navigation/RedirectToTab';

/** An address that no screen answers to, as an old link may have, opens the first tab. */
export default () => <RedirectToTab tab="/" />;
