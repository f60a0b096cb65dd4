import { TabInstead } from '#/core/navigation/TabInstead';

/** An address that no screen answers to, as an old link may have, opens the first tab. */
export default () => <TabInstead tab="/" />;
