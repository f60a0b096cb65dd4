import { expect, test } from 'vitest';
import { redirectSystemPath } from './linkFromOutside';

test.each([
  ['nornwick://agent/imaging?tab=qc', '/agent/imaging?tab=qc'],
  ['nornwick:///', '/?'],
  ['nornwick://[', '/'],
  ['nornwick://agent/emergency?q=氯化钾&%71=1&tab=ask', '/agent/emergency?tab=ask'],
  ['nornwick://agent/emergency?tab=a%2526q%253D1', '/agent/emergency?tab=a%2526q%253D1'],
  ['nornwick://tool/crcl?v={"age":"30"}&title=CrCl', '/tool/crcl?title=CrCl'],
  // If this were opened as a whole address, the router would open the address after "url=".
  ['nornwick:a://expo-development-client/?url=b', '/a://expo-development-client/?url=b'],
])('a link from another app cannot fill in a question or a calculator: %s opens %s', (path, place) =>
  expect(redirectSystemPath({ path })).toBe(place),
);
