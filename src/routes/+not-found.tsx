import { Redirect } from 'expo-router';

/** An address that no screen answers to, as an old link may have, opens the first tab. */
export default () => <Redirect href="/" />;
